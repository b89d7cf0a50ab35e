import { fetchProactiveLatest, setProactiveOutcome } from '../../chat/proactive';
import { t } from '../../i18n/i18n';
import type { PushOpened } from '../../platform/push';
import { showIncomingCall } from '../../reminders/callAlarms';
import { serverTimeMs } from '../../reminders/serverTime';
import type { Shell } from '../shell/shell';
import type { Wish } from './intake';

type Extras = PushOpened['extras'];

const textIn = (extras: Extras, name: string) => String(extras[name] ?? '');

/** Reads what the assistant has to say on her own; a failure leaves what was read before. */
export function readProactive({ store }: Shell): void {
  fetchProactiveLatest().then(
    ({ item }) => store.setState({ proactiveItem: item ?? null }),
    () => {},
  );
}

/** Puts away what she said on her own, and tells the server what came of it. */
export function answerProactive(
  { store }: Shell,
  id: number,
  outcome: 'accepted' | 'rejected',
): void {
  store.setState({ proactiveItem: null });
  setProactiveOutcome(id, outcome).catch(() => {});
}

/** Where an opened notification leads; null when it leads nowhere. */
export function wishBehind(extras: Extras): Wish | null {
  switch (extras.type) {
    case 'pemmo_continue':
      return (shell) => {
        shell.navigation.closeSheet();
        readProactive(shell);
      };
    case 'interest_ready':
      return ({ navigation, result }) => {
        navigation.closeSheet();
        result.showInterest(extras.topic === 'finance' ? 'finance' : 'tech');
      };
    case 'report':
      return ({ navigation }) =>
        navigation.showSheet('reports', { initialMonth: textIn(extras, 'month') || undefined });
    default:
      return null;
  }
}

/** Rings at once when the notification is about a reminder that falls due. */
export function ringFor(extras: Extras): void {
  const id = Number(extras.reminder_id);
  if (extras.type !== 'reminder_call' || !(id > 0)) return;
  const dueAt = serverTimeMs(textIn(extras, 'due_at')) || 0;
  const title = textIn(extras, 'title') || t('home.frame.dueSoon');
  void showIncomingCall(id, title, textIn(extras, 'body'), dueAt);
}
