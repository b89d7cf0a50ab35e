import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { AskBox } from '../AskBox';

interface ReminderNoteAskBarProps {
  /** Of the reminder that is done. */
  title: string;
  busy?: boolean;
  onRecord: () => void;
  onSkip: () => void;
}

/** Offers to keep a note of something that is done. */
export function ReminderNoteAskBar({ title, busy, onRecord, onSkip }: ReminderNoteAskBarProps) {
  const t = useT();
  return (
    <AskBox
      question={t('ms.noteAsk.line')}
      yes={{ label: t('ms.noteAsk.record'), onPress: onRecord }}
      no={{ label: t('ms.noteAsk.skip'), onPress: onSkip }}
      busy={busy}
    >
      <Text numberOfLines={1} style={textStyles.text}>
        {title}
      </Text>
    </AskBox>
  );
}
