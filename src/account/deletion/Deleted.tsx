/*
 * Shows what the server said about a deleted account, with the scope and the backup policy in one
 * card and the number and time in another. It neither sends nor stores anything: the form has kept
 * the number and cleared the token before this is drawn. Its one button hands over to the panel.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Card } from '../../ui/page/Card';
import type { deleteMyAccount } from './service';
import { styles } from './styles';

interface DeletedProps {
  /**
   * The scope and backup texts in it have already been through inLanguage in the service.
   */
  receipt: Awaited<ReturnType<typeof deleteMyAccount>>;
  onLeave: () => void;
}

/** What is left of an account: its receipt. */
export function Deleted({ receipt, onLeave }: DeletedProps) {
  const t = useT();
  // Never set back, so the button stays in its loading state until this view is gone.
  const [leaving, setLeaving] = useState(false);
  return (
    <>
      <Card style={styles.card}>
        <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.title}>
          {t('ms.del.doneTitle')}
        </Text>
        <Text style={styles.text}>{receipt.scope_text}</Text>
        <Text style={styles.text}>{receipt.backup_policy}</Text>
      </Card>
      <Card style={styles.card}>
        <Text style={styles.text}>{t('ms.del.doneBody')}</Text>
        <Text selectable style={styles.number}>
          {receipt.receipt_id}
        </Text>
        <Text style={[styles.text, styles.time]}>{receipt.deleted_at}</Text>
      </Card>
      <Button
        block
        size="lg"
        label={t('ms.del.logout')}
        loading={leaving}
        onPress={() => {
          setLeaving(true);
          onLeave();
        }}
      />
    </>
  );
}
