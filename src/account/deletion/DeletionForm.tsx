/*
 * Asks for all that a deletion needs, sends it and clears up the device afterwards. What the
 * family data says decides two things: whether a password is asked for, and whether the text
 * speaks of the user's own data or of the whole home. A submit goes through the local checks
 * first, then deletes on the server, keeps the receipt, forgets the user, clears the token and
 * only then tells the parent. While that runs, the fields and the tick are locked.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { FamilyInfo } from '../../../contract/people';
import { CheckRow } from '../../auth/CheckRow';
import { clearToken } from '../../core/net/session';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { SecureNote } from '../../ui/listing/SecureNote';
import { Card } from '../../ui/page/Card';
import { forgetUser } from './forgetUser';
import { addReceipt } from './receipts';
import { deleteMyAccount } from './service';
import { styles } from './styles';

interface DeletionFormProps {
  family: FamilyInfo | undefined;
  onBack: () => void;
  onDeleted: (receipt: Awaited<ReturnType<typeof deleteMyAccount>>) => void;
}

/**
 * What the user types is compared with this after trimming and in capitals, so " delete " passes.
 * It also stands in the empty field as a hint.
 */
const WORD = 'DELETE';

/** Whether the account has a password: those that were made through WeChat alone have none. */
const hasPassword = (family: FamilyInfo | undefined) =>
  !family?.members.find(({ isSelf }) => isSelf)?.username?.startsWith('wx_');

/** Says what is deleted and what stays, and has the user confirm it with password, word and tick. */
export function DeletionForm({ family, onBack, onDeleted }: DeletionFormProps) {
  const t = useT();
  const [password, setPassword] = useState('');
  const [word, setWord] = useState('');
  const [knows, setKnows] = useState(false);
  const { busy, note: error, setNote: setError, write } = useWrites();
  // True as well while the family is unknown or has no member marked as the user, so in doubt the
  // field is shown. A username such as "wx_1" makes it false.
  const needsPassword = hasPassword(family);
  // Nobody may destroy a home that they were told would stay, so until the family is known it doesn't.
  const staysWithOthers = family?.role === 'member';
  // Shared by both text fields, so that neither can be changed while the deletion is under way.
  const field = { autoCorrect: false, autoComplete: 'off', editable: !busy } as const;

  // The checks end at the first that fails, so one message shows at a time and nothing is sent
  // before all three have passed.
  function submit() {
    // Not trimmed, since blanks may be part of a password.
    if (needsPassword && !password) return setError(t('ms.del.errPwd'));
    if (word.trim().toUpperCase() !== WORD) return setError(t('ms.del.errConfirm'));
    if (!knows) return setError(t('ms.del.errAck'));
    void write(async () => {
      // The service turns the empty string into undefined, so an account without a password sends
      // none.
      const receipt = await deleteMyAccount(needsPassword ? password : '');
      // First of all: nobody can ask for its number again.
      await addReceipt({ receipt_id: receipt.receipt_id, at: Date.now(), scope: 'account' });
      // Looks up the stored user id to find the keys that belong to the user, so the id must still
      // be there at this point. It removes the id itself.
      await forgetUser();
      await clearToken();
      // Stands last because the parent may log out right away, if the panel was closed in the
      // meantime. By then the receipt is kept and the device cleared.
      onDeleted(receipt);
    }, t('ms.del.failed'));
  }

  return (
    <>
      <Card style={styles.card}>
        <Text style={styles.text}>{t('ms.del.intro')}</Text>
        <Text style={[styles.text, styles.danger]}>
          {t(staysWithOthers ? 'ms.del.selfScope' : 'ms.del.ownerScope')}
        </Text>
        <Text style={styles.text}>{t('ms.del.backup')}</Text>
      </Card>
      <Card style={styles.card}>
        {needsPassword ? (
          <FormField
            {...field}
            kind="password"
            label={t('ms.del.pwdLabel')}
            autoCapitalize="none"
            value={password}
            onChangeText={setPassword}
          />
        ) : (
          <Text style={styles.text}>{t('ms.del.pwdWx')}</Text>
        )}
        <FormField
          {...field}
          label={t('ms.del.typeLabel')}
          placeholder={WORD}
          autoCapitalize="characters"
          value={word}
          onChangeText={setWord}
        />
        <CheckRow label={t('ms.del.ack')} checked={knows} onChange={setKnows} disabled={busy} />
        <FormFoot
          danger
          writes={{ busy, error }}
          cancel={t('ms.del.backHome')}
          onCancel={onBack}
          save={t('ms.del.submit')}
          onSave={submit}
        />
        <SecureNote />
      </Card>
    </>
  );
}
