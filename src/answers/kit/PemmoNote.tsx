import { useEffect, useState } from 'react';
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

function useDismissal(name: string | undefined): [dismissed: boolean, dismiss: () => void] {
  const [dismissed, setDismissed] = useState<string>();
  const key = name && `tbk.note.${name}`;

  useEffect(() => {
    if (!key) return;
    let showing = true;
    const adopt = (stored: string | null) => {
      if (showing && stored === '1') setDismissed(key);
    };
    keyValue.getItem(key).then(adopt, () => {});
    return () => {
      showing = false;
    };
  }, [key]);

  function dismiss() {
    if (!key) return;
    setDismissed(key);
    keyValue.setItem(key, '1').catch(() => {});
  }

  return [key !== undefined && dismissed === key, dismiss];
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
