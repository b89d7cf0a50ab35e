import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import type { Page } from '../core/net/usePages';

export const LONGEST_TITLE = 120;

/** A note as the list shows it. */
export interface NoteRow {
  id: number;
  /** "" for a note without one. */
  title: string;
  created_at: string;
  body_len: number;
}

export interface Note {
  id: number;
  title: string;
  body: string;
  /** The reminder that was made of it. */
  remind_id: number | null;
}

/** What the server calls a note without a title. */
const UNTITLED = '(无标题)';

const withOwnTitle = <T extends { title: string }>(note: T): T =>
  note.title === UNTITLED ? { ...note, title: '' } : note;

/** A page of the notes, newest first. */
export async function listNotes(page: number, limit: number): Promise<Page<NoteRow>> {
  const { notes } = await request<Replies['GET /notes']>(`/notes?page=${page}&limit=${limit}`);
  return { list: notes.map(withOwnTitle), hasMore: notes.length === limit };
}

export const getNote = async (id: number) => withOwnTitle(await request<Note>(`/notes/${id}`));

const sendNew = createSendOnce('/notes');

/** Stores a new note; once, though the user tries again after a lost answer. */
export const createNote = (title: string, body: string, remindId?: number | null) =>
  sendNew({ title, body, remind_id: remindId || null });

export const updateNote = (id: number, body: Pick<Note, 'title' | 'body'>) =>
  request(`/notes/${id}`, { method: 'PATCH', body });

/** Erases a note for good; the receipt's number proves it. */
export const deleteNote = (id: number) =>
  request<Replies['DELETE /notes/:id']>(`/notes/${id}`, { method: 'DELETE' });
