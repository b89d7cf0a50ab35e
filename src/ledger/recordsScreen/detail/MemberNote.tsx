/*
 * Prints the note with its writer's name in front where one is known, and renders nothing when the
 * note is null or empty.
 */
import { Text } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { styles } from './styles';

/** The word that another member left on an entry. */
export function MemberNote({ record: { note, note_by_name } }: { record: LedgerRecord }) {
  const t = useT();
  if (!note) return null;
  return (
    <Text style={styles.hint}>
      {note_by_name && `${note_by_name} `}
      {t('rec.noteBy')}
      {note}
    </Text>
  );
}
