import { saveAiCloudConsent } from '../../chat/cloudConsent';
import type { SheetKey } from '../../core/places';
import { t } from '../../i18n/i18n';
import type { NavEntry } from '../../understand/navEntries';
import { logout } from '../launch/logout';
import { answerProactive } from '../launch/pushes';
import type { Shell, ShellState } from '../shell/shell';
import type { ParamsOf } from './sheetParams';

/** A sheet slides away before the next thing comes. */
const AFTER_CLOSE_MS = 250;

/** What every sheet can ask of the shell; each takes what it needs. */
interface SheetCalls {
  onClose: () => void;
  onUnauthorized: () => void;
  /** Something was written that other screens show. */
  onChanged: () => void;
  /** The thing that the sheet was opened for is done; the sheet closes. */
  onItemDone: () => void;
  /** Something happened that the mascot may care about. */
  onPemmo: (event: unknown) => void;
  onToggleAiCloud: () => void;
  onOpenSheet: (key: SheetKey) => void;
}

interface SheetValues {
  visible: boolean;
  /** Consent to recognition by the server. */
  aiCloudOn: boolean;
  /** How close the assistant and the family are, from 0 to 1; 0 for all sheets but the chat. */
  intimacyScore: number;
}

export function createSheetCalls(shell: Shell): SheetCalls {
  const { navigation, layers, store, onUnauthorized, onChanged } = shell;

  return {
    onClose: navigation.closeSheet,
    onUnauthorized,
    onChanged,
    onItemDone() {
      navigation.closeSheet();
      onChanged();
      layers.showHomeToast(t('home.frame.done'));
    },
    onPemmo() {},
    onToggleAiCloud() {
      const aiCloudOn = !store.getState().aiCloudOn;
      store.setState({ aiCloudOn });
      void saveAiCloudConsent(aiCloudOn);
      layers.showHomeToast(t(aiCloudOn ? 'home.talk.cloudOn' : 'home.talk.cloudOffSay'));
    },
    onOpenSheet: navigation.openSheet,
  };
}

/** What single sheets can ask of the shell, by their keys. */
export function createOwnCalls(shell: Shell) {
  const { navigation, store, talk } = shell;
  const show = (key: SheetKey) => () => navigation.showSheet(key);

  const onLoggedOut = () => void logout(shell);

  function closeAndOpen(page: 'records' | 'add') {
    navigation.closeSheet();
    navigation.openPage(page);
  }

  function closeThen(run: () => void) {
    navigation.closeSheet();
    shell.later(AFTER_CLOSE_MS, run);
  }

  function goSay() {
    navigation.closeSheet();
    navigation.goSay();
  }

  return {
    installments: { onGoCards: () => closeThen(show('cards')) },
    chat: {
      onOpenSource: (kind: string) =>
        closeThen(kind === 'memory' ? show('pmem') : () => navigation.openPage('records')),
      onNavigate: ({ target }: NavEntry) => closeThen(() => navigation.openTarget(target)),
      onSayAtHome(line: string) {
        goSay();
        shell.later(AFTER_CLOSE_MS, () => void talk.sayText(line));
      },
      onProactiveOutcome: (id: number, outcome: 'accepted' | 'rejected') =>
        answerProactive(shell, id, outcome),
    },
    import: { onOpenRecords: () => closeAndOpen('records') },
    imphist: { onOpenImport: show('import') },
    receipt: { onOpenExport: show('export'), onGoAdd: () => closeAndOpen('add') },
    backup: { onOpenExport: show('export') },
    reminders: { onGoSay: goSay },
    calendar: {
      onGoSay: goSay,
      onOpenReminders: (focusDate: string) => navigation.showSheet('reminders', { focusDate }),
    },
    privacy: { onLoggedOut },
    family: { onLoggedOut },
    whatsnew: { onOpenFeedback: show('feedback') },
    settlement: {
      onRepay({ name, amount }: { name: string; amount: number }) {
        store.setState({ mode: 'simple' });
        navigation.showPage('home');
        closeThen(() => void talk.sayText(`记一笔 还款 ${name} ${amount} 元`));
      },
      onGoRecords: () => closeAndOpen('records'),
      onInvite: show('family'),
    },
  };
}

/** What single sheets are told of the shell's state, by their keys. */
export const ownValues = {
  chat: (state: ShellState) => ({
    proactiveIntro: state.proactiveItem ?? undefined,
    intimacyScore: state.summary?.family.intimacy_score ?? 0,
  }),
};

type Own<Table, Key> = Key extends keyof Table ? Table[Key] : unknown;
type OwnCalls = ReturnType<typeof createOwnCalls>;
type OwnValues = { [Key in keyof typeof ownValues]: ReturnType<(typeof ownValues)[Key]> };

/** The props of the sheet with that key. */
export type SheetProps<Key> = SheetCalls &
  SheetValues &
  Own<OwnCalls, Key> &
  Own<OwnValues, Key> &
  ParamsOf<Key>;
