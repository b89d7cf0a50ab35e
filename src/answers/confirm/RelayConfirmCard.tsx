/*
 * Shows a message for one member or for the whole family and keeps it with createRelay under the
 * client key that ConfirmCard hands over. Only the message can be edited; the addressee comes from
 * the parent and stands in both views. The text is trimmed when stored, and toUserId is left out
 * when the message is for everybody.
 */
import { Text } from 'react-native';
import type { ParsedRelay } from '../../../contract/intent';
import type { FamilyMember } from '../../../contract/people';
import { createRelay } from '../../family/relay';
import { memberName } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { useForm } from '../../ui/listing/useForm';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

interface RelayConfirmCardProps extends ConfirmHost {
  /** Read once: another message is another card. */
  initial: ParsedRelay;
  /** The member whom it is for; null for everybody. */
  to: Pick<FamilyMember, 'user_id' | 'nickname' | 'username'> | null;
}

/** Keeps a message for the family as a draft. */
export function RelayConfirmCard({ initial, to, ...host }: RelayConfirmCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.relay.${name}`);
  // Spaces alone don't make a message. The same test on the parsed text decides opensFields, so a
  // card without any words starts in the field where they can be typed instead of at a glance.
  const form = useForm({ message: initial.text }, ({ message }) =>
    message.trim() ? {} : { message: 'cf.relay.textRequired' },
  );
  const { message } = form.fields;
  // Built once and placed in both views, as is the addressee, so that the two can't come to say
  // different things.
  const consequence = <Text style={styles.consequence}>{text('consequence')}</Text>;
  const addressee = (
    <Text style={styles.hint}>
      {text('toLabel')}{' '}
      <Text style={styles.addressee}>{to ? memberName(to) : t('ms.relay.toAll')}</Text>
    </Text>
  );

  return (
    <ConfirmCard
      {...host}
      icon="send"
      text={text}
      labels={{
        cancel: t('cf.common.cancel'),
        edit: `${text('editBtn')} ›`,
        save: text('savePending'),
      }}
      form={form}
      opensFields={!initial.text.trim()}
      cue="success"
      store={(client_key) =>
        createRelay({ text: message.trim(), ...(to && { toUserId: to.user_id }), client_key })
      }
      glance={
        <>
          {addressee}
          <Text style={styles.message}>{message || text('defaultText')}</Text>
          {consequence}
        </>
      }
      fields={(editable) => (
        <>
          {addressee}
          <FormField
            {...form.text('message')}
            accessibilityLabel={text('placeholder')}
            placeholder={text('placeholder')}
            multiline
            editable={editable}
          />
          {consequence}
        </>
      )}
    />
  );
}
