/*
 * Catches the files that addEvent and removeEvent hand out by replacing the object URL functions
 * and the link's click, then compares their text. The id returned by the first call is all that
 * the second one gets.
 */
import { expect, test, vi } from 'vitest';
import { addEvent, removeEvent } from './calendar';

test('an event is handed out as a file, and called off by another one', async () => {
  const files: Blob[] = [];
  URL.createObjectURL = (file) => {
    files.push(file as Blob);
    return 'blob:1';
  };
  URL.revokeObjectURL = vi.fn();
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {});

  const title = '带妈妈去体检，空腹；记得带上身份证、医保卡和上一次的报告';
  const startMs = Date.UTC(2026, 11, 18, 1);
  const { eventId } = await addEvent({ title, notes: 'a, b\nc', startMs, endMs: null });
  await removeEvent(String(eventId));

  const texts = await Promise.all(files.map((file) => file.text()));
  const longest = texts
    .flatMap((text) => text.split('\r\n'))
    .map((line) => new TextEncoder().encode(line).length);
  // Folding puts at most 18 characters after the leading space: 73 bytes even at four bytes each.
  expect(Math.max(...longest)).toBeLessThanOrEqual(75);
  const [added = '', removed = ''] = texts.map((text) => text.replaceAll('\r\n ', ''));
  expect(added).toContain(`UID:${eventId}\r\n`);
  expect(added).toContain('DTSTART:20261218T010000Z\r\nDTEND:20261218T013000Z');
  expect(added).toContain(`SUMMARY:${title}\r\nDESCRIPTION:a\\, b\\nc\r\n`);
  expect(removed).toContain(`METHOD:CANCEL\r\nBEGIN:VEVENT\r\nUID:${eventId}\r\n`);
  // The start time is read back from the id, up to its first dash.
  expect(removed).toContain('DTSTART:20261218T010000Z\r\nSEQUENCE:1\r\nSTATUS:CANCELLED');
});
