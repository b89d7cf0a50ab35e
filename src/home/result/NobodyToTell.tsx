/*
 * Shows the message back in quotes, with a tip and a link to invite somebody, in place of a card
 * that would send it. It reports through onShown that it has appeared.
 */
import { useEffect, useEffectEvent } from 'react';
import { Text } from 'react-native';
import { IcLink } from '../../answers/kit/IcLink';
import { SOLO_RELAY_TIP } from '../../family/service';
import { quoted, textOf, useT } from '../../i18n/i18n';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell } from '../shell/ShellContext';

interface NobodyToTellProps {
  text: string;
  onShown: () => void;
}

/** A message for somebody at home while nobody else is in the family. */
export function NobodyToTell({ text, onShown }: NobodyToTellProps) {
  const t = useT();
  const { navigation, result, later } = useShell();
  // As an effect event it needs no place among the dependencies: a parent may pass a new function
  // at each render without the effect running again.
  const shown = useEffectEvent(onShown);
  useEffect(() => shown(), []);

  function invite() {
    // Closed first; the wait of 200 outlasts the 180 ms ResultLayer takes to fade out.
    result.close();
    later(200, () => navigation.openPage('family'));
  }

  return (
    <Card padding="lg" style={styles.bubble}>
      <Text style={styles.message}>{quoted(text)}</Text>
      <Text style={styles.tip}>{textOf(SOLO_RELAY_TIP)}</Text>
      <IcLink onPress={invite}>{t('home.result.invite')}</IcLink>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  bubble: { alignItems: 'flex-start', gap: t.space.md },
  message: { fontSize: t.font.md, lineHeight: 24, color: t.text },
  tip: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
