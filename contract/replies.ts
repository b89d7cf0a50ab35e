import type { AssistantReplies } from './assistant.ts';
import type { CaseReplies } from './cases.ts';
import type { DataReplies } from './data.ts';
import type { GroupReplies } from './groups.ts';
import type { LedgerReplies } from './ledger.ts';
import type { PeopleReplies } from './people.ts';
import type { ReminderReplies } from './reminders.ts';
import type { ReportReplies } from './reports.ts';

/** What the app reads of each call's reply. */
export interface Replies
  extends AssistantReplies,
    CaseReplies,
    GroupReplies,
    DataReplies,
    LedgerReplies,
    PeopleReplies,
    ReminderReplies,
    ReportReplies {}
