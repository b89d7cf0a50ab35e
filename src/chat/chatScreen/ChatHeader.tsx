/*
 * Draws the top bar of the chat: the title, the current topic under it, and the actions on the
 * right. Calendar, topics and back are handed up as callbacks, so the bar holds no open or closed
 * state itself. The switch for direct recording is the exception: it changes the setting on its
 * own and reports the change through the chat.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { LayerHeader } from '../../ui/kit/LayerHeader';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { setDirectRecordOn, useDirectRecord } from '../directRecord';
import { useChat, useChatState } from './ChatContext';
import { topicName } from './topicName';

interface ChatHeaderProps {
  onBack: () => void;
  onTopics: () => void;
  onCalendar: () => void;
}

export function ChatHeader({ onBack, onTopics, onCalendar }: ChatHeaderProps) {
  const t = useT();
  const { palette } = useTheme();
  // Without a current topic the subtitle falls back to a general line.
  const topic = useChatState((state) => state.topic);
  return (
    <LayerHeader
      title={t('chat.page.title')}
      subtitle={topic ? fill(t('chat.topic.current'), { t: topicName(topic) }) : t('chat.page.sub')}
      back={{ label: t('ms.sheet.close'), onPress: onBack }}
      right={
        <View style={styles.actions}>
          <DirectRecordSwitch />
          <PressableScale
            accessibilityLabel={t('chat.cal.title')}
            onPress={onCalendar}
            hitSlop={6}
            style={styles.action}
          >
            <Text style={[styles.label, { color: palette.primary }]}>{t('chat.cal.button')}</Text>
          </PressableScale>
          <PressableScale onPress={onTopics} hitSlop={6} style={styles.action}>
            <Text style={[styles.label, { color: palette.primary }]}>{t('chat.topic.button')}</Text>
          </PressableScale>
        </View>
      }
    />
  );
}

/** Whether a typed request to record needs no tap. */
function DirectRecordSwitch() {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { tell } = useChat();
  const on = useDirectRecord();

  function toggle() {
    void setDirectRecordOn(!on);
    // Here on is still the value from before the press, so true picks the message for switching
    // off.
    tell(t(on ? 'chat.act.directOffMsg' : 'chat.act.directOnMsg'));
  }

  // The label joins a fixed name with a word for the state, so the colour is not the sole sign of
  // it.
  return (
    <PressableScale
      accessibilityRole="switch"
      accessibilityState={{ checked: on }}
      onPress={toggle}
      hitSlop={6}
      style={styles.action}
    >
      <Text style={[styles.label, { color: on ? palette.primary : tokens.textSub }]}>
        {t('chat.act.directLabel') + t(on ? 'chat.act.directOn' : 'chat.act.directOff')}
      </Text>
    </PressableScale>
  );
}

/**
 * An action is at least 32 high; a hitSlop of 6 above and below makes that 44 to the touch.
 */
const styles = themedStyles((t) => ({
  // Wide enough for one row in Chinese; in English the title would have no room beside one.
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: t.space.md,
    maxWidth: 138,
  },
  action: { minHeight: 32, justifyContent: 'center' },
  label: { fontSize: t.font.base },
}));
