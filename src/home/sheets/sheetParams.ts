import type { SheetKey } from '../../core/places';
import type { NewGroupPaper } from '../../family/groups/GroupSheet';
import type { TopicRef } from '../../ledger/recordsScreen/filters';
import type { InitialQuery } from '../../ledger/recordsScreen/screen';

/** What single sheets can be opened with. It stands among their props for this one showing. */
interface SheetParams {
  chat: { initialTopic?: string };
  records: { initialQuery?: InitialQuery; initialTopic?: TopicRef };
  family: { initialCode?: string; initialPaper?: 'threshold' };
  groups: { initialPaper?: NewGroupPaper };
  reminders: { focusDate?: string };
  feedback: { prefill?: string };
  privacy: { deletes?: boolean };
  reports: { initialMonth?: string };
  relay: { initialTab?: 'mine' };
}

export type ParamsOf<Key> = Key extends keyof SheetParams ? SheetParams[Key] : object;

/** The sheet that is open, with what it was given. */
export interface OpenSheet<Key extends SheetKey = SheetKey> {
  key: Key;
  params?: ParamsOf<Key>;
}
