/*
 * Compares the mascot written into the HTML page with the one the app draws, so a change to either
 * has to be made in both.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import page from '../../index.html?raw';
import { PemmoSvg } from '../ui/mascot/PemmoSvg';

test('the page opens with the mascot as the app draws it', () => {
  const opening = new DOMParser().parseFromString(page, 'text/html').getElementById('opening');
  const { container } = render(<PemmoSvg size={116} />);
  // Line breaks and the indentation around them are removed first, since the page's markup is laid
  // out over several lines and the rendered one isn't.
  expect(opening?.innerHTML.replace(/\s*\n\s*/g, '')).toBe(
    container.querySelector('svg')?.innerHTML,
  );
});
