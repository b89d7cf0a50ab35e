/*
 * Offers to send the family's invitation or to go on alone. The family is read first; until it is
 * there the send button is disabled, and the row of the code shows a spinner or, after an error, a
 * text that says so. Sending builds the invitation from the family and runs inside write, whose
 * busy flag puts the button into its loading state.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useRead } from '../../core/net/useRead';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyPose } from '../../ui/mascot/EmptyPose';
import { Card } from '../../ui/page/Card';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { familyName, fetchFamilyMe } from '../service';
import { sendInvitation } from './invitation';

interface InviteCardProps {
  /** The user has seen where to send the invitation, whatever became of it. */
  onSent: () => void;
  /** The user keeps the ledger alone for now. */
  onSingle: () => void;
}

/** Offers somebody who lives alone to bring another one in, with the code at hand. */
export function InviteCard({ onSent, onSingle }: InviteCardProps) {
  const t = useT();
  // Data goes before the error: once a family is there, its code shows and can be sent even if
  // error is set as well.
  const { data: family, error } = useRead(fetchFamilyMe);
  const { busy, write } = useWrites();

  function send() {
    // Without a family there is no code to send; the check also narrows the type for the lines
    // below.
    if (!family) return;
    // The const assertion keeps kind as the literal 'family'; as a plain string it wouldn't fit
    // Invitation.
    const invitation = {
      kind: 'family',
      name: familyName(family),
      code: family.inviteCode,
    } as const;
    void write(async () => {
      // This also resolves when the text was merely copied or couldn't be shared, as
      // sendInvitation answers both with a toast. Awaiting it keeps onSent from running while the
      // share dialog is still open; if it throws, onSent isn't called.
      await sendInvitation(invitation);
      onSent();
    }, '');
  }

  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <EmptyPose pose="wave" size={64} />
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('inv.cardTitle')}
          </Text>
          <Text style={textStyles.text}>{t('inv.cardSub')}</Text>
        </View>
      </View>
      <View style={styles.row}>
        {!family && !error && <ActivityIndicator size="small" color={tokens.primary} />}
        <Text style={textStyles.text}>
          {family ? t('ms.share.familyCodeLabel') : t(error ? 'inv.codeFail' : 'inv.loading')}
        </Text>
        {family && (
          <Text selectable style={styles.code}>
            {family.inviteCode}
          </Text>
        )}
      </View>
      <View style={styles.buttons}>
        <Button
          label={t('inv.send')}
          disabled={!family}
          loading={busy}
          onPress={send}
          style={styles.button}
        />
        <Button variant="ghost" label={t('inv.single')} onPress={onSingle} style={styles.button} />
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  code: { fontFamily: t.font.mono, fontSize: t.font.lg, letterSpacing: 2, color: t.text },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  button: { flexGrow: 1 },
}));
