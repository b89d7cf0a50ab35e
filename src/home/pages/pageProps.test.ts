/*
 * Asks every selector in pageValues twice about one unchanged state and expects shallowly equal
 * props. The topic filter is set because recordsValues then has to supply a query of its own.
 */
import { expect, test, vi } from 'vitest';
import { shallow } from 'zustand/shallow';
import { createShell } from '../shell/createShell';
import { pageValues } from './pageProps';

test('a page is drawn again only for something new, also the records of a topic', () => {
  const [{ store }] = createShell(vi.fn());
  const topic = { kind: 'trip', key: '大理之旅', label: '大理之旅' } as const;
  store.setState({ recordsFilter: { topic } });
  for (const valuesOf of Object.values(pageValues)) {
    const [one, other] = [valuesOf(store.getState()), valuesOf(store.getState())];
    expect(shallow<object>(one, other)).toBe(true);
  }
});
