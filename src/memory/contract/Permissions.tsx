/*
 * Shows three switches on one card and lets the user flip each of them. Two of the states are read
 * from services and the third from the voice module. Each is brought into the same row shape, so
 * one render path and one flip function serve all three. A tap goes through flip into the row's
 * own change, which saves the value and then puts the outcome into the read's data. The writes
 * share one busy flag and one note, so while one switch is being saved all of them are disabled,
 * and flipped tells which row the outcome belongs to.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fetchProactiveState, setProactiveOptin } from '../../chat/proactive';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { PushRow } from '../../ui/page/PushRow';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchTypingState, setTypingOptin } from '../../understand/typing/service';
import { isTtsOn, setTtsOn, ttsAvailable } from '../../understand/voice/speak';

/**
 * Counted from the end of the write, not from the tap.
 */
const SHOWN_MS = 2_000;

type Permission = 'proactive' | 'typing' | 'tts';

const readVoice = async () => ({ on: await isTtsOn(), available: await ttsAvailable() });

/** What the mascot may do: speak first, notice how the user types, read her answers aloud. */
export function Permissions({ onUnauthorized }: SheetHost) {
  const t = useT();
  const { palette } = useTheme();
  const online = useOnline();
  const first = useRead(fetchProactiveState, { onUnauthorized });
  const typing = useRead(fetchTypingState);
  const voice = useRead(readVoice);
  const { busy, note, setNote, write } = useWrites({ onUnauthorized });
  /** The switch that was flipped last, and what became of it. */
  const [flipped, setFlipped] = useState<{ row: Permission; done: string } | null>(null);

  // While a write runs no timer is started, so a slow save can't lose its row before the outcome
  // is known. A new flip replaces flipped, and the cleanup then cancels the old timer, which would
  // otherwise wipe the newer message early.
  useEffect(() => {
    if (busy || !flipped) return;
    const timer = setTimeout(() => {
      setFlipped(null);
      setNote('');
    }, SHOWN_MS);
    return () => clearTimeout(timer);
  }, [busy, flipped, setNote]);

  // Here on is the state before the tap: with typing on, change gets false and the message is
  // ms.contract.typingOffMsg.
  function flip(row: Permission, on: boolean, change: (on: boolean) => Promise<void>) {
    // Set before the write starts, because the waiting text and a failure note are both shown
    // under the flipped row. If change rejects, done stays empty and the note stands alone.
    setFlipped({ row, done: '' });
    void write(async () => {
      await change(!on);
      setFlipped({ row, done: t(`ms.contract.${row}${on ? 'Off' : 'On'}Msg`) });
    }, t('ms.contract.proactiveOpFailed'));
  }

  const quiet = first.data?.quiet;
  // Until a read has answered, its row shows as off but is closed, so nobody flips a state that
  // isn't known yet. The voice row doesn't ask for a connection.
  const rows = [
    {
      row: 'proactive',
      on: first.data?.optin === 1,
      open: online && first.data !== undefined && !first.error,
      sub: [
        t('ms.contract.proactiveHint'),
        quiet && `${t('ms.contract.proactiveQuiet')} ${quiet.start}–${quiet.end}`,
      ],
      // The switch follows the server's answer, not the value asked for: anything but 1 counts as
      // off. The spread keeps the quiet hours in the state.
      async change(on: boolean) {
        const { proactive_optin } = await setProactiveOptin(on);
        first.change((state) => ({ ...state, optin: proactive_optin === 1 ? 1 : 0 }));
      },
    },
    {
      row: 'typing',
      on: typing.data?.typing_sense === 1,
      open: online && typing.data !== undefined && !typing.error,
      sub: [t('ms.contract.typingHint')],
      async change(on: boolean) {
        const state = await setTypingOptin(on);
        typing.change(() => state);
      },
    },
    {
      row: 'tts',
      on: voice.data?.on === true,
      open: voice.data?.available === true,
      sub: [
        t(voice.data?.available === false ? 'ms.contract.ttsUnsupported' : 'ms.contract.ttsHint'),
      ],
      // Nothing comes back to copy here, so the value asked for is stored, and available stays as
      // it was read.
      async change(on: boolean) {
        await setTtsOn(on);
        voice.change((now) => ({ ...now, on }));
      },
    },
  ] as const;

  return (
    <Card>
      <CardHeader>{t('ms.contract.switchTitle')}</CardHeader>
      {rows.map(({ row, on, open, sub, change }) => (
        <View key={row} style={row !== 'tts' && styles.divided}>
          <View style={!open && styles.closed}>
            <PushRow
              label={t(`ms.contract.${row}Label`)}
              sub={sub.filter(Boolean).join('\n')}
              on={on}
              busy={busy || !open}
              waiting={busy && flipped?.row === row ? t('ms.contract.busy') : undefined}
              color={palette.primary}
              onPress={() => flip(row, on, change)}
              last
            />
          </View>
          {flipped?.row === row && (note || flipped.done) ? (
            <Text accessibilityLiveRegion="polite" style={[styles.told, note && styles.failed]}>
              {note || flipped.done}
            </Text>
          ) : null}
        </View>
      ))}
      {(first.error || typing.error) && (
        <Text style={textStyles.foot}>{t('ms.contract.unavailable')}</Text>
      )}
    </Card>
  );
}

const styles = themedStyles((t) => ({
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  closed: { opacity: 0.5 },
  told: { paddingBottom: t.space.md, fontSize: t.font.sm, lineHeight: 18, color: t.okText },
  failed: { color: t.expense },
}));
