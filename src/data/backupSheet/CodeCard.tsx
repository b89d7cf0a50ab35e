/*
 * Shows one recovery code with a way to copy it and holds back the button that ends the showing.
 * Whether the code is new and whether the phone has kept it come from the parent; the tick and the
 * copied label live only in this card. The card stores nothing: onDone tells the parent, which
 * notes the code as written and takes the card away.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { CheckRow } from '../../auth/CheckRow';
import { useT } from '../../i18n/i18n';
import { copyText } from '../../platform/clipboard';
import { Button } from '../../ui/kit/Button';
import { SecureNote } from '../../ui/listing/SecureNote';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import type { ShownCode } from './useBackup';

interface CodeCardProps {
  shown: ShownCode;
  /**
   * Called only by the button, so for a new code not before the box is ticked.
   */
  onDone: () => void;
}

/** Shows a recovery code to be written down; a new one goes only once that is ticked. */
export function CodeCard({ shown, onDone }: CodeCardProps) {
  const t = useT();
  // Starts unticked whenever the card is mounted, so an earlier tick doesn't count for a code
  // shown later.
  const [ticked, setTicked] = useState(false);
  // Follows what copyText reports: the label changes only if the copying worked, and goes back if
  // a later try fails.
  const [copied, setCopied] = useState(false);
  // These two are independent. isNew brings the tick box and blocks the button until it is ticked,
  // while a code already written down can be left at once. isKept being false adds a warning that
  // the phone couldn't store the code.
  const { code, isNew, isKept } = shown;
  return (
    <Card style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ms.bk.recoveryTitle')}
      </Text>
      <Text style={styles.text}>{t('ms.bk.recoveryHint')}</Text>
      <Text selectable style={styles.code}>
        {code}
      </Text>
      <Button
        variant="ghost"
        label={t(copied ? 'ms.bk.copied' : 'ms.bk.copy')}
        onPress={async () => setCopied(await copyText(code))}
        style={styles.copy}
      />
      {isNew && <CheckRow label={t('ms.bk.ack')} checked={ticked} onChange={setTicked} />}
      <Text style={styles.warning}>{t('ms.bk.recoveryWarn')}</Text>
      {!isKept && <Text style={styles.warning}>{t('ms.bk.notKept')}</Text>}
      <Button
        block
        size="lg"
        label={t('ms.bk.done')}
        disabled={isNew && !ticked}
        onPress={onDone}
      />
      <SecureNote />
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  code: {
    paddingVertical: t.space.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: 12,
    textAlign: 'center',
    fontFamily: t.font.mono,
    fontSize: t.font.xl,
    lineHeight: 32,
    letterSpacing: 1,
    color: t.text,
  },
  copy: { alignSelf: 'center' },
  warning: { fontSize: t.font.base, lineHeight: 20, color: t.warning },
}));
