/*
 * Runs the notes sheet against a fake server and checks what is on the screen and what was sent.
 * Unmounting stands for closing the sheet. The drafts live in a map outside the component, so they
 * pass from one opening to the next, and would pass from one test to the next if a test ended with
 * a begun note.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { listReceipts } from '../../account/deletion/receipts';
import { clearUid, saveUid } from '../../core/net/session';
import { fakeServer } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { NotesSheet } from './NotesSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };
const row = { id: 1, title: '(无标题)', created_at: '2020-12-18 10:00', body_len: 4 };
/**
 * Made anew before each test; a test sets further answers on it just before the press that needs
 * them.
 */
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await saveUid(1);
  server = fakeServer({
    'GET /notes?page=1&limit=50': { data: { notes: [row] } },
    'GET /notes/1': { data: { ...row, body: '学游泳', remind_id: null } },
  });
});

/**
 * The async act lets the user id and the first page arrive before a test looks for anything.
 */
const open = () => act(async () => render(<NotesSheet visible {...host} />));

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

const write = (field: string, text: string) =>
  fireEvent.change(screen.getByLabelText(field), { target: { value: text } });

test('a begun note is there at the next opening, but only for who wrote it', async () => {
  const first = await open();
  await press('写一条');
  await press('存下');
  expect(screen.getByText('写点什么再存吧')).toBeTruthy();
  write('写点什么…', ' 你 好 ');
  // Only the two characters count here, not the three spaces around them.
  expect(screen.getByText('2 / 20000')).toBeTruthy();
  first.unmount();

  // Drafts are kept by user id, so the second user gets the list and not the begun note.
  await saveUid(2);
  const other = await open();
  expect(screen.getByText('（无标题）')).toBeTruthy();
  other.unmount();
  await clearUid();

  await saveUid(1);
  await open();
  write('标题（可不填）', ' 问候 ');
  // A refused save has to leave the editor open with its text, or the second press would have
  // nothing to send.
  server.answers['POST /notes'] = { code: 500, msg: '没存上' };
  await press('存下');
  expect(screen.getByText('没存上')).toBeTruthy();
  server.answers['POST /notes'] = { data: null };
  await press('存下');
  expect(server.calls).toContainEqual([
    'POST /notes',
    { title: '问候', body: ' 你 好 ', remind_id: null },
  ]);
  expect(screen.getByText('（无标题）')).toBeTruthy();
});

test('a note is linked to the reminder that was made of it', async () => {
  await open();
  await press('写一条');
  // Four characters are the fewest that suggestReminder takes, and a reminder is offered again
  // once the text changes after 不用.
  write('写点什么…', '要买牛奶');
  await press('不用');
  expect(screen.queryByText('提醒家里人都看得到')).toBeNull();
  write('写点什么…', '要买牛奶和蛋');
  await press('记一条提醒');
  server.answers['POST /reminders'] = { data: { id: 9, title: '要买牛奶和蛋', remind_at: null } };
  await press('记上');
  server.answers['POST /notes'] = { data: null };
  await press('存下');
  expect(server.calls).toContainEqual([
    'POST /notes',
    { title: '', body: '要买牛奶和蛋', remind_id: 9 },
  ]);
});

test('a note that is only looked at isn’t kept open; deleting one leaves a receipt', async () => {
  const first = await open();
  await press('（无标题）');
  // Opening leaves the note unbegun, so the unmount below drops it and the list is back.
  expect(screen.getByLabelText('标题（可不填）')).toHaveProperty('value', '');
  first.unmount();
  await open();
  await press('（无标题）');
  await press('删掉这条');
  server.answers['DELETE /notes/1'] = { data: { receipt_id: 'R1' } };
  await press('确定删掉');
  expect(screen.getByText('删掉了。回执号：R1')).toBeTruthy();
  expect(await listReceipts()).toEqual([
    { receipt_id: 'R1', at: expect.any(Number), scope: 'note' },
  ]);
});

test('what was said to be noted is written already, behind a note that was begun before', async () => {
  const first = await open();
  await press('写一条');
  write('写点什么…', '还没写完');
  first.unmount();
  const onStored = vi.fn();
  setPendingPageCommand({ page: 'notes', name: 'wifi密码是banana42', onStored });
  await open();
  server.answers['POST /notes'] = { data: null };
  expect(screen.getByLabelText('写点什么…')).toHaveProperty('value', '还没写完');
  await press('存下');
  // The first save stored the older note, so the command must still wait for its own.
  expect(onStored).not.toHaveBeenCalled();
  expect(screen.getByLabelText('标题（可不填）')).toHaveProperty('value', 'wifi密码是banana42');
  await press('存下');
  expect(onStored).toHaveBeenCalledOnce();
  expect(screen.getByText('（无标题）')).toBeTruthy();
});
