import { useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { themedStyles } from '../theme/tokens';
import { Button } from './Button';
import { FadingWindow } from './FadingWindow';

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

interface Asked extends Question {
  answer: (yes: boolean) => void;
}

let waiting: readonly Asked[] = [];
const hosts = new Set<() => void>();

function change(next: readonly Asked[]) {
  waiting = next;
  for (const tell of hosts) tell();
}

/**
 * Asks over everything that shows and gives whether the answer was yes; a back press says no. Further
 * questions wait for their turn.
 */
export function ask(question: Question): Promise<boolean> {
  return new Promise((answer) => change([...waiting, { ...question, answer }]));
}

function subscribe(tell: () => void) {
  hosts.add(tell);
  return () => {
    hosts.delete(tell);
  };
}

/** Draws the questions of `ask`; the root has one. */
export function DialogHost() {
  const asked = useSyncExternalStore(subscribe, () => waiting[0]);
  // The last question stays for its way out.
  const [shown, setShown] = useState(asked);
  if (asked && asked !== shown) setShown(asked);
  if (!shown) return null;

  function answer(yes: boolean) {
    if (!asked) return;
    change(waiting.slice(1));
    asked.answer(yes);
  }

  const { title, message, confirm, cancel, danger } = shown;
  return (
    <FadingWindow visible={asked !== undefined} label={title} onBack={() => answer(false)}>
      <View style={styles.place}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          {message ? <Text style={styles.message}>{message}</Text> : null}
          <View style={styles.buttons}>
            {cancel ? (
              <Button
                variant="secondary"
                label={cancel}
                onPress={() => answer(false)}
                style={styles.button}
              />
            ) : null}
            <Button
              variant={danger ? 'danger' : 'primary'}
              label={confirm}
              onPress={() => answer(true)}
              style={styles.button}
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
    gap: t.space.sm,
    padding: 20,
    backgroundColor: t.card,
    borderRadius: t.radiusCard,
  },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  message: { fontSize: t.font.md, lineHeight: 23, color: t.textSub },
  buttons: { flexDirection: 'row', gap: t.space.sm, marginTop: t.space.md },
  button: { flex: 1 },
}));
