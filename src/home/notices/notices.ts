import type { ColdStartBriefing, Notice, NoticeList } from '../../../contract/assistant';
import { loadChatLog } from '../../chat/log/chatLog';
import { feedback } from '../../core/feedback';
import { weighs } from '../../understand/danger/need';
import type { Shell } from '../shell/shell';
import { markPartnerTipSeen, type PartnerTip, readPartnerTip } from './partnerTip';
import {
  dismissNotice,
  fetchColdStart,
  fetchNotices,
  loadDismissedNotices,
  sheetOf,
} from './service';

export interface NoticesState {
  notices: NoticeList;
  /** The ids of those that were put away. */
  dismissed: readonly string[];
  noticesOpen: boolean;
  briefing: ColdStartBriefing | null;
  partnerTip: PartnerTip | null;
}

export const noticesAtStart: NoticesState = {
  notices: { items: [], more: 0 },
  dismissed: [],
  noticesOpen: false,
  briefing: null,
  partnerTip: null,
};

/** The notices that the user hasn't put away. */
export const visibleNotices = ({ notices, dismissed }: NoticesState): Notice[] =>
  notices.items.filter(({ id }) => !dismissed.includes(id));

/** How many there are beside the one that shows. */
export const otherNotices = (state: NoticesState) =>
  Math.max(0, visibleNotices(state).length - 1 + state.notices.more);

export async function readNotices({ store }: Shell) {
  // First, so that nothing shows again that was put away.
  store.setState({ dismissed: await loadDismissedNotices() });
  const notices = await fetchNotices();
  if (notices) store.setState({ notices });
}

export async function readBriefing({ store }: Shell) {
  const [open, chat] = await Promise.all([fetchColdStart(), lastTalk()]);
  store.setState({ briefing: open || chat ? { ...open, chat: open?.chat ?? chat } : null });
}

/** As long as the server tells of reminders that were missed. */
const WORTH_TELLING_MS = 7 * 86_400_000;

/** Where the last talk stopped, which only this phone knows; what weighed on somebody stays in the talk. */
async function lastTalk(): Promise<ColdStartBriefing['chat']> {
  const last = (await loadChatLog()).find(({ q }) => !weighs(q));
  if (!last || Date.now() - last.at > WORTH_TELLING_MS) return null;
  return { turns: [{ text: last.q }], topic: last.topic };
}

export async function lookAtPartner({ store }: Shell) {
  store.setState({ partnerTip: await readPartnerTip() });
}

export async function putAway({ store }: Shell, { id }: Notice) {
  store.setState({ dismissed: await dismissNotice(id) });
}

/** Goes where a notice can be dealt with. */
export function openNotice({ navigation }: Shell, notice: Notice) {
  const sheet = sheetOf(notice);
  if (sheet) navigation.openSheet(sheet);
}

/** Shows what others recorded, which then is no news any more. */
export function openPartnerTip({ store, navigation }: Shell, { newestAt }: PartnerTip) {
  feedback('tap');
  void markPartnerTipSeen(newestAt);
  store.setState({ partnerTip: null });
  navigation.openPage('records');
}
