import { AppState } from 'react-native';
import { takeInvitation } from '../../auth/invitation';
import { onInviteLink, onShortcut, takeLaunchShortcut } from '../../platform/launch';
import type { LaunchShortcut } from '../../platform/launchValues';
import { onPushOpened } from '../../platform/push';
import { onReminderTapped, takeLaunchReminder } from '../../reminders/notifications';
import type { Shell } from '../shell/shell';
import { readProactive, ringFor, wishBehind } from './pushes';

/** Where the user wants to be taken. */
export type Wish = (shell: Shell) => void;

/** A shell that ends this soon after a wish was replaced by the PIN lock that came with it. */
const LOCK_MS = 3_000;
/** What the user opened the app for when the lock came; the next shell does it. */
let carriedOver: Wish | null = null;

const showReminders: Wish = ({ navigation }) => navigation.showReminders();

const openFamily =
  (initialCode: string): Wish =>
  ({ navigation }) =>
    navigation.showSheet('family', { initialCode });

const follow =
  (action: LaunchShortcut): Wish =>
  ({ navigation }) => {
    if (action === 'reports') {
      navigation.openPage('home');
      navigation.showSheet('reports');
    } else {
      navigation.openPage(action);
    }
  };

/** Does what the user wanted who came in by a link, a shortcut or a notification, as long as the shell lives. */
export function startIntake(shell: Shell): void {
  let latest: { wish: Wish; at: number } | null = null;

  function fulfil(wish: Wish) {
    if (shell.lifetime.aborted) {
      carriedOver = wish;
    } else {
      latest = { wish, at: Date.now() };
      wish(shell);
    }
  }

  async function takeStored() {
    if (await takeLaunchReminder()) fulfil(showReminders);
    const code = await takeInvitation();
    if (code) fulfil(openFamily(code));
  }

  // What comes as an event also waits to be taken; taken and dropped, it isn't followed twice.
  const listeners = [
    onReminderTapped(() => {
      fulfil(showReminders);
      void takeLaunchReminder();
    }),
    onInviteLink((code) => {
      fulfil(openFamily(code));
      void takeInvitation();
    }),
    onShortcut((action) => fulfil(follow(action))),
    onPushOpened(({ extras }) => {
      ringFor(extras);
      const wish = wishBehind(extras);
      if (wish) fulfil(wish);
    }),
  ];
  const watching = AppState.addEventListener('change', (state) => {
    if (state === 'active') void takeStored();
  });
  shell.lifetime.addEventListener('abort', () => {
    for (const stop of listeners) stop();
    watching.remove();
    if (latest && Date.now() - latest.at < LOCK_MS) carriedOver = latest.wish;
  });

  void takeStored();
  void takeLaunchShortcut().then((action) => {
    if (action) fulfil(follow(action));
  });
  readProactive(shell);
  if (carriedOver) fulfil(carriedOver);
  carriedOver = null;
}
