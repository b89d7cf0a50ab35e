import type { Note, NoteRow } from '../../contract/reminders';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import type { Page } from '../core/net/usePages';

export const LONGEST_TITLE = 120;

/** What the server calls a note without a title. */
const UNTITLED = '(无标题)';

const withOwnTitle = <T extends { title: string }>(note: T): T =>
  note.title === UNTITLED ? { ...note, title: '' } : note;

/** A page of the notes, newest first. */
export async function listNotes(page: number, limit: number): Promise<Page<NoteRow>> {
  const { notes } = await request('GET /notes', { query: { page, limit } });
  return { list: notes.map(withOwnTitle), hasMore: notes.length === limit };
}

export const getNote = async (id: number) =>
  withOwnTitle(await request('GET /notes/:id', { params: { id } }));

const sendNew = createSendOnce('POST /notes');

/** Stores a new note; once, though the user tries again after a lost answer. */
export const createNote = (title: string, body: string, remindId?: number | null) =>
  sendNew({ title, body, remind_id: remindId || null });

export const updateNote = (id: number, body: Pick<Note, 'title' | 'body'>) =>
  request('PATCH /notes/:id', { params: { id }, body });

/** Erases a note for good; the receipt's number proves it. */
export const deleteNote = (id: number) => request('DELETE /notes/:id', { params: { id } });
