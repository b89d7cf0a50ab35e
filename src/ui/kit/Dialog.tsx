import { type ReactNode, useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { createListeners } from '../../core/listeners';
import { themedStyles } from '../theme/tokens';
import { Button } from './Button';
import { FadingWindow } from './FadingWindow';

interface Asked {
  draw: (visible: boolean) => ReactNode;
  withdraw: () => void;
}

let waiting: readonly Asked[] = [];
const hosts = createListeners();

function change(next: readonly Asked[]) {
  waiting = next;
  hosts.tell();
}

/**
 * Shows a window over everything else until it has given an answer, and gives that; gives `none` when
 * the question is withdrawn. Whatever is asked meanwhile waits for its turn.
 */
export function askWith<T>(
  none: T,
  draw: (visible: boolean, answer: (value: T) => void) => ReactNode,
): Promise<T> {
  return new Promise((resolve) => {
    function answer(value: T) {
      if (waiting[0] !== asked) return;
      change(waiting.slice(1));
      resolve(value);
    }
    const asked: Asked = {
      draw: (visible) => draw(visible, answer),
      withdraw: () => resolve(none),
    };
    change([...waiting, asked]);
  });
}

/** Takes back all that is asked, because the screen that asked is gone. */
export function withdrawQuestions() {
  const open = waiting;
  change([]);
  for (const { withdraw } of open) withdraw();
}

/** Draws what `ask` and `askWith` show; the root has one. */
export function DialogHost() {
  const asked = useSyncExternalStore(hosts.add, () => waiting[0]);
  // The last window stays for its way out.
  const [shown, setShown] = useState(asked);
  if (asked && asked !== shown) setShown(asked);
  return shown?.draw(asked !== undefined);
}

export interface Question {
  title: string;
  message?: string;
  /** The label of the button that says yes. */
  confirm: string;
  /** The label of the button that says no; without it the dialog only informs. */
  cancel?: string;
  /** Yes destroys something. */
  danger?: boolean;
}

/** Asks over everything that shows and gives whether the answer was yes; a back press says no. */
export const ask = (question: Question): Promise<boolean> =>
  askWith(false, (visible, answer) => <Dialog {...question} visible={visible} onAnswer={answer} />);

interface DialogProps extends Question {
  visible: boolean;
  onAnswer: (yes: boolean) => void;
}

function Dialog({ title, message, confirm, cancel, danger, visible, onAnswer }: DialogProps) {
  return (
    <FadingWindow visible={visible} label={title} onBack={() => onAnswer(false)}>
      <View style={styles.place}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          {message ? <Text style={styles.message}>{message}</Text> : null}
          <View style={styles.buttons}>
            {cancel ? (
              <Button variant="secondary" label={cancel} onPress={() => onAnswer(false)} beside />
            ) : null}
            <Button
              variant={danger ? 'danger' : 'primary'}
              label={confirm}
              onPress={() => onAnswer(true)}
              beside
            />
          </View>
        </View>
      </View>
    </FadingWindow>
  );
}

const styles = themedStyles((t) => ({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: t.space.xl },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    gap: t.space.sm,
    padding: 20,
    backgroundColor: t.card,
    borderRadius: t.radiusCard,
  },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  message: { fontSize: t.font.md, lineHeight: 23, color: t.textSub },
  // Side by side, or one above the other where large letters need the width.
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm, marginTop: t.space.md },
}));
