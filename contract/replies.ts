import type { AssistantReplies } from './assistant.ts';
import type { LedgerReplies } from './ledger.ts';
import type { ReminderReplies } from './reminders.ts';
import type { ReportReplies } from './reports.ts';

/** What the app reads of each call's reply. */
export interface Replies extends AssistantReplies, LedgerReplies, ReminderReplies, ReportReplies {}
