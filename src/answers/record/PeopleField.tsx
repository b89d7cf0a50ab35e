import { Text, View } from 'react-native';
import { type FamilyMember, memberName } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { Chip } from '../../ui/kit/Chip';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

interface PeopleFieldProps {
  card: RecordCard;
  /** The family without the user. */
  others: readonly FamilyMember[];
}

/** Who sees the entry, and for whom the money was. */
export function PeopleField({ card: { form, change, saving }, others }: PeopleFieldProps) {
  const t = useT();
  const { isPrivate, forUserId } = form;
  return (
    <>
      <View style={styles.group}>
        <View style={styles.head}>
          <Text style={styles.groupTitle}>{t('cf.record.groupWho')}</Text>
          <View style={styles.chips}>
            <Chip
              label={t('cf.record.visFamily')}
              on={!isPrivate}
              disabled={saving}
              onPress={() => change({ isPrivate: false })}
            />
            <Chip
              label={t('cf.record.visPrivate')}
              on={isPrivate}
              disabled={saving}
              onPress={() => change({ isPrivate: true })}
            />
          </View>
        </View>
        {isPrivate && <Text style={styles.hint}>{t('cf.record.privateHint')}</Text>}
      </View>
      {others.length > 0 && (
        <View style={styles.head}>
          <Text style={styles.groupTitle}>{t('cf.record.forWhom')}</Text>
          <View style={styles.chips}>
            <Chip
              label={t('cf.record.unspecified')}
              on={forUserId === null}
              disabled={saving}
              onPress={() => change({ forUserId: null })}
            />
            {others.map((member) => (
              <Chip
                key={member.user_id}
                label={memberName(member)}
                on={member.user_id === forUserId}
                disabled={saving}
                onPress={() => change({ forUserId: member.user_id })}
              />
            ))}
          </View>
        </View>
      )}
    </>
  );
}
