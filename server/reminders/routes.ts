/*
 * Ties the HTTP paths for reminders, the schedule and notes to the functions that do the work, and
 * states the shape that each query, path and body must have. The handlers decide little
 * themselves: which list a status asks for, and which month is meant when none is given. The user
 * of the request is handed on, so that the functions can work out what that user may see or
 * change. Reminder and schedule functions get the database alone, those for notes all the
 * services.
 */
import { Type } from 'typebox';
import { RECURRENCE } from '../../src/core/recurrence.ts';
import { isFeatureOpen } from '../family/features.ts';
import type { Area } from '../http/routes.ts';
import { ClientKey, Day, Id, MaybeNull, Month, Time } from '../http/shapes.ts';
import { wallDay } from '../values/clock.ts';
import { closedReminders, openReminders } from './list.ts';
import { addNote, deleteNote, notesOf, readNote, rewriteNote } from './notes.ts';
import {
  cancelReminder,
  createReminder,
  finishReminder,
  moveReminder,
  noteEntry,
  readReminder,
} from './reminders.ts';
import { scheduleOfDay, scheduleOfMonth } from './schedule.ts';

/** How long before a thing is due, or after its reminder, phones ring for it. */
const CALL_MINUTES = 60;

/**
 * A bare day is accepted as well as a time, so what receives it has to cope with both.
 */
const When = Type.Union([Time, Day]);
const Text = Type.String({ maxLength: 2000 });
const PageSize = Type.Optional(Type.Integer({ minimum: 1, maximum: 200 }));
/**
 * With at most 200 to a page, paging ends at 20,000 items.
 */
const Page = Type.Optional(Type.Integer({ minimum: 1, maximum: 100 }));

/**
 * Plain fields rather than a finished shape, so that creating a note can add remind_id to them.
 * Neither is optional, so a PATCH has to send both title and body.
 */
const Note = {
  title: Type.String({ maxLength: 120 }),
  body: Type.String({ maxLength: 20_000 }),
};

export const reminderRoutes: Area = (route, services) => {
  const { db } = services;

  // Without a status the open reminders are listed; closed ones are asked for by kind, done or
  // cancelled, never both at once.
  route(
    'GET',
    '/reminders',
    {
      query: Type.Object({
        page: Page,
        pageSize: PageSize,
        mine: Type.Optional(Type.String()),
        search: Type.Optional(Type.String({ maxLength: 200 })),
        status: Type.Optional(Type.Union([Type.Literal('done'), Type.Literal('cancelled')])),
      }),
    },
    ({ user, query }) =>
      query.status
        ? closedReminders(db, user, query.status, query)
        : openReminders(db, user, query),
  );

  // Tells phones whether to ring and for how long. ringReminders stops sending calls after the
  // same hour, by a constant of its own, so the two have to change together.
  route('GET', '/reminders/call-plan', {}, ({ user }) => ({
    enabled: isFeatureOpen(db, user.familyId, 'reminder_call'),
    windowMin: CALL_MINUTES,
  }));

  // A rule is checked against the RECURRENCE pattern here, before it is stored and later used to
  // work out next times.
  route(
    'POST',
    '/reminders',
    {
      body: Type.Object({
        title: Text,
        client_key: ClientKey,
        remark: Type.Optional(Text),
        remind_at: MaybeNull(When),
        amount: MaybeNull(Type.Number()),
        recur_rule: MaybeNull(Type.String({ pattern: RECURRENCE })),
        assignee_user_id: MaybeNull(Type.Integer()),
        via: Type.Optional(Type.Literal('text_ai')),
      }),
    },
    ({ user, body }) => createReminder(db, user, body),
  );

  // Only the time can be changed, and unlike at creation it can't be null.
  route(
    'PUT',
    '/reminders/:id',
    { params: Id, body: Type.Object({ remind_at: When }) },
    ({ user, params, body }) => moveReminder(db, user, params.id, body.remind_at),
  );

  route(
    'PUT',
    '/reminders/:id/entry',
    { params: Id, body: Type.Object({ record_id: Type.Integer() }) },
    ({ user, params, body }) => noteEntry(db, user, params.id, body.record_id),
  );

  route('POST', '/reminders/:id/done', { params: Id }, ({ user, params }) =>
    finishReminder(db, user, params.id),
  );

  route('POST', '/reminders/:id/read', { params: Id }, ({ user, params }) =>
    readReminder(db, user, params.id),
  );

  // The reminder is cancelled rather than simply gone: the schedule of a day has a mark for
  // cancelled ones.
  route('DELETE', '/reminders/:id', { params: Id }, ({ user, params }) =>
    cancelReminder(db, user, params.id),
  );

  route('GET', '/schedule/day', { query: Type.Object({ date: Day }) }, ({ user, query }) =>
    scheduleOfDay(db, user, query.date),
  );

  // Without ym it is the current month by wall time: '2026-03-01' is cut to '2026-03'.
  route(
    'GET',
    '/schedule/month',
    { query: Type.Object({ ym: Type.Optional(Month) }) },
    ({ user, query }) => scheduleOfMonth(db, user, query.ym ?? wallDay().slice(0, 7)),
  );

  // The page size is called limit here, but keeps the same bounds as pageSize.
  route(
    'GET',
    '/notes',
    { query: Type.Object({ page: Page, limit: PageSize }) },
    ({ user, query }) => notesOf(services, user, query),
  );

  route('GET', '/notes/:id', { params: Id }, ({ user, params }) =>
    readNote(services, user, params.id),
  );

  route(
    'POST',
    '/notes',
    { body: Type.Object({ ...Note, remind_id: MaybeNull(Type.Integer()) }) },
    ({ user, body }) => addNote(services, user, body),
  );

  route('PATCH', '/notes/:id', { params: Id, body: Type.Object(Note) }, ({ user, params, body }) =>
    rewriteNote(services, user, params.id, body),
  );

  route('DELETE', '/notes/:id', { params: Id }, ({ user, params }) =>
    deleteNote(services, user, params.id),
  );
};
