/*
 * Walks through the sheet in one test against a fake server: grouping, folding, deleting and
 * switching the noting off. The steps build on each other, so their order matters: the fold must
 * outlast a closing, and the deletion changes the later count.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { PemmoProfileSheet } from './PemmoProfileSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const word = (id: number, tag: string, kind: string, status = 'active') => ({
  ...{ id, tag, kind, status, last_at: '2026-03-09 08:00:00' },
});
const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };

/**
 * The async act lets the promises that a click sets off settle before the next check.
 */
const press = (name: string, role = 'button') =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));

test('words stand by their kind, can be folded away, deleted, and no longer noted', async () => {
  // Two kinds make two groups; 'travel' stands under '其他', the group folded below.
  const tags = [word(1, '拿铁', 'life'), word(2, '云南', 'travel', 'pending')];
  const server = fakeServer({
    'GET /profile/tags': { data: { tags, optin: 1 } },
    'DELETE /profile/tags/1': { data: null },
    'POST /profile/optin': { data: null },
  });
  const { rerender } = render(<PemmoProfileSheet visible {...host} />);
  expect(await screen.findByText('2 个词 · 分布在 2 个方面')).toBeTruthy();
  expect(screen.getAllByText('03-09')).toHaveLength(2);
  await press('其他');
  expect(screen.queryByText('云南')).toBeNull();
  // The words unmount here, but the folding is held one level higher and survives.
  rerender(<PemmoProfileSheet visible={false} {...host} />);
  await act(async () => rerender(<PemmoProfileSheet visible {...host} />));
  expect(screen.getByText('拿铁')).toBeTruthy();
  expect(screen.queryByText('云南')).toBeNull();

  await press('删掉，拿铁');
  // Changed before the deletion is confirmed, so that any later read agrees with it.
  server.answers['GET /profile/tags'] = { data: { tags: tags.slice(1), optin: 1 } };
  await press('确定删');
  expect(await screen.findByText('1 个词 · 分布在 1 个方面')).toBeTruthy();
  await press('让她了解我', 'switch');
  expect(server.calls).toContainEqual(['POST /profile/optin', { on: 0 }]);
  expect(screen.getByText(/^关了。以后不再采集/)).toBeTruthy();
});
