/*
 * Draws one entry of the talk and picks its form: a correction becomes a plain line, a user
 * message a bubble on the right, the rest a reply with her face. Below a reply comes what belongs
 * to it. Note, badge, citations and action card stay with older replies too, while the read-aloud
 * row and the offers to go elsewhere are for the newest one. The row is memoized, so a changed
 * message must arrive as a new object; one altered in place wouldn't be redrawn.
 */
import { memo } from 'react';
import { Image, Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { ask } from '../../../ui/kit/Dialog';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { faceOf } from '../../../understand/intimacy';
import { ActionCard } from '../cards/ActionCard';
import type { ChatMessage } from '../chat';
import { AnswerRow } from './AnswerRow';
import { PemmoBubble, UserBubble } from './Bubble';
import { Citations } from './Citations';
import { HomeLink } from './HomeLink';
import { PageSuggestion } from './PageSuggestion';

interface MessageRowProps {
  message: ChatMessage;
  /**
   * Null when the message before it falls on the same day.
   */
  day: string | null;
  last: boolean;
  intimacyScore: number;
}

/** One message with all that belongs to it. */
export const MessageRow = memo(function MessageRow({ day, ...row }: MessageRowProps) {
  // Drawn again when the tokens change.
  useTheme();
  // The rest of the props stays together for Reply. Correction is tested before the role, so a
  // correction gets no bubble, whoever it came from.
  const { message } = row;
  return (
    <View style={styles.row}>
      {day && <Text style={styles.day}>{day}</Text>}
      {message.correction ? (
        <Correction text={message.text} />
      ) : message.role === 'user' ? (
        <OwnMessage {...message} />
      ) : (
        <Reply {...row} />
      )}
    </View>
  );
});

function Correction({ text }: { text: string }) {
  const t = useT();
  return <Text style={styles.aside}>{t('chat.correctionPrefix') + text}</Text>;
}

function OwnMessage({ text, uri }: ChatMessage) {
  const t = useT();
  const { tokens } = useTheme();
  // A photo sent without words carries the stock text of imgBubble. That text is then left out
  // beside the picture but still serves as its label for screen readers. Without a uri the text is
  // shown, whatever it says.
  const wordless = uri && text === t('chat.page.imgBubble');
  return (
    <UserBubble>
      {uri && <Image source={{ uri }} accessibilityLabel={text} style={styles.photo} />}
      {!wordless && <Text style={[styles.text, { color: tokens.onColor }]}>{text}</Text>}
    </UserBubble>
  );
}

/**
 * An opening line gets neither votes nor offers, even as the newest. An action card also rules out
 * the offers, but not the read-aloud row. Of the two offers one is chosen: atHome leads to
 * HomeLink, where true stands for the user's line before this reply and a string is the line
 * itself; otherwise PageSuggestion decides whether it has a page to show.
 */
function Reply({ message, last, intimacyScore }: Omit<MessageRowProps, 'day'>) {
  // A missing psyche counts as false, for the face as well as for the badge.
  const { id, text, note, psyche = false, opening, cards, act, atHome } = message;
  return (
    <>
      <PemmoBubble face={faceOf({ score: intimacyScore, psycheOn: psyche })}>
        <Text style={styles.text}>{text}</Text>
      </PemmoBubble>
      <View style={styles.under}>
        {note && <Text style={styles.note}>{note}</Text>}
        {psyche && <PsycheBadge />}
        {last && !opening && <AnswerRow {...message} />}
        {last &&
          !opening &&
          !act &&
          (atHome ? <HomeLink id={id} line={atHome} /> : <PageSuggestion id={id} />)}
        {cards && <Citations cards={cards} />}
        {act && <ActionCard id={id} act={act} />}
      </View>
    </>
  );
}

/** Says that the reply went by how well she knows the family, and on a press what that means. */
function PsycheBadge() {
  const t = useT();
  const { palette } = useTheme();
  // The dialog just informs, so its result isn't used.
  const explain = () =>
    ask({
      title: t('chat.psycheBadge'),
      message: t('chat.psycheWhy'),
      confirm: t('chat.info.gotIt'),
    });
  return (
    <PressableScale onPress={explain} hitSlop={8} style={styles.badge}>
      <Text style={[styles.note, { color: palette.primary }]}>{t('chat.psycheBadge')}</Text>
    </PressableScale>
  );
}

/**
 * The photo's negative margins work against the bubble's padding of 14 and 10: 14 - 11 and 10 - 7
 * both leave a rim of 3. If the padding in Bubble changes, these have to follow.
 */
const styles = themedStyles((t) => ({
  row: { gap: t.space.sm, paddingVertical: 6 },
  day: {
    alignSelf: 'center',
    paddingVertical: t.space.sm,
    fontSize: t.font.xs,
    color: t.textSub,
  },
  aside: { paddingLeft: 36, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  // Nearly fills its bubble.
  photo: { width: 180, height: 180, marginHorizontal: -11, marginVertical: -7, borderRadius: 15 },
  text: { fontSize: t.font.md, lineHeight: 23, color: t.text },
  // Begins where her bubble does.
  under: { gap: t.space.sm, paddingLeft: 36 },
  note: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  badge: { alignSelf: 'flex-start' },
}));
