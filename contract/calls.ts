import type { AssistantCalls } from './assistant.ts';
import type { CaseCalls } from './cases.ts';
import type { DataCalls } from './data.ts';
import type { GroupCalls } from './groups.ts';
import type { LedgerCalls } from './ledger.ts';
import type { MemoryCalls } from './memory.ts';
import type { MoneyCalls } from './money.ts';
import type { PeopleCalls } from './people.ts';
import type { ReminderCalls } from './reminders.ts';
import type { ReportCalls } from './reports.ts';

/**
 * What the app sends with each call and what it reads of the reply. The compiler checks both sides: a
 * route has to know all of it, and the app can send nothing else. `null` stands for a call that needs no more
 * than its name and whose reply nobody reads.
 */
export interface Calls
  extends AssistantCalls,
    CaseCalls,
    DataCalls,
    GroupCalls,
    LedgerCalls,
    MemoryCalls,
    MoneyCalls,
    PeopleCalls,
    ReminderCalls,
    ReportCalls {}

export type CallName = keyof Calls;

/** What goes with a call; undefined where that is nothing. */
export type BodyOf<Name> = PartOf<Name, 'body', undefined>;
export type QueryOf<Name> = PartOf<Name, 'query', undefined>;
/** What the app reads of the reply; unknown where that is nothing. */
export type ReplyOf<Name> = PartOf<Name, 'reply', unknown>;

type PartOf<Name, Part extends string, None> = Name extends CallName
  ? Calls[Name] extends { [P in Part]: infer Value }
    ? Value
    : None
  : None;

/** The names of the values in the path: "id" of "PUT /goals/:id". */
export type ParamOf<Name> = Name extends `${string}/:${infer Param}/${infer Rest}`
  ? Param | ParamOf<`/${Rest}`>
  : Name extends `${string}/:${infer Param}`
    ? Param
    : never;
