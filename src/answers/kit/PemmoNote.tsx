import { useEffect, useReducer } from 'react';
import { Text, View } from 'react-native';
import { keyValue } from '../../core/store/keyValue';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import type { PemmoState } from '../../ui/mascot/PemmoFace';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';

interface PemmoNoteProps {
  text: string;
  sub?: string;
  state?: PemmoState;
  size?: number;
  /** Lets people put the note away for good, under this name. */
  dismissKey?: string;
}

/** A word from the mascot. */
export function PemmoNote({ text, sub, state, size = 30, dismissKey }: PemmoNoteProps) {
  const t = useT();
  const { palette } = useTheme();
  const [dismissed, dismiss] = useDismissal(dismissKey);
  if (dismissed) return null;
  return (
    <View style={[styles.note, { backgroundColor: palette.primarySoft }]}>
      <View style={styles.figure}>
        <PemmoSvg size={size} state={state} dropShadow={false} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.text}>{text}</Text>
        {sub ? <Text style={styles.sub}>{sub}</Text> : null}
      </View>
      {dismissKey ? (
        <PressableScale hitSlop={8} onPress={dismiss} style={styles.chip}>
          <Text style={[styles.chipLabel, { color: palette.primary }]}>{t('ms.pnote.gotIt')}</Text>
        </PressableScale>
      ) : null}
    </View>
  );
}

/** The notes of which it is known, by their names, and whether they were put away. */
const known = new Map<string, boolean>();

const keyOf = (name: string) => `tbk.note.${name}`;

/** Finds out whether a note was put away, which then shows or doesn't from its first moment on. */
export async function recallNote(name: string): Promise<void> {
  const stored = await keyValue.getItem(keyOf(name)).catch(() => null);
  // It may have been put away meanwhile.
  known.set(name, known.get(name) || stored === '1');
}

function useDismissal(name: string | undefined): [dismissed: boolean, dismiss: () => void] {
  const [, draw] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    if (name && !known.has(name)) void recallNote(name).then(draw);
  }, [name]);

  function dismiss() {
    if (!name) return;
    known.set(name, true);
    draw();
    keyValue.setItem(keyOf(name), '1').catch(() => {});
  }

  return [name !== undefined && known.get(name) !== false, dismiss];
}

const styles = themedStyles((t) => ({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: t.space.md,
    borderRadius: t.radiusCard,
  },
  figure: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  text: { fontSize: t.font.base, lineHeight: 18, color: t.text },
  sub: { fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
  chip: {
    paddingHorizontal: t.space.md,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: t.card,
  },
  chipLabel: { fontSize: t.font.xs, fontWeight: t.weight.medium },
}));
