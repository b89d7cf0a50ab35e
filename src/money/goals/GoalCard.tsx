/*
 * Shows one goal as a card that can be pressed as a whole: head, progress bar, figures and, if
 * there is any, a line with the day and the note. Percent and done come ready from the goal, while
 * the texts and the test for being over come from goalText. The card keeps no state; done alone
 * switches the stamp, the flag and the tone of the bar.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import type { Goal } from '../../../contract/money';
import { useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { StitchBar } from '../../ui/kit/StitchBar';
import { RedStamp } from '../../ui/listing/RedStamp';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { dueText, isOver, remainText, savedText } from './goalText';

interface GoalCardProps {
  goal: Goal;
  onPress: () => void;
}

/** Something that the family saves for, with how far it has come. */
export function GoalCard({ goal, onPress }: GoalCardProps) {
  const t = useT();
  // percent goes unchanged both to the bar and into the text, so the two can't disagree. done is
  // read apart from it and isn't worked out from percent here.
  const { title, percent, done, note } = goal;
  // An empty due or note is dropped before joining, so the dot stands only between two texts. With
  // neither, the whole line and its rule are left out.
  const due = dueText(goal);
  return (
    <Pocket stitch={false}>
      <PressableScale
        accessibilityLabel={title}
        onPress={onPress}
        ripple={false}
        style={styles.card}
      >
        <View style={styles.head}>
          <Flag done={done} />
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {done && <RedStamp text={t('sh.goal.stamp')} />}
          <Text style={styles.percent}>{`${percent}%`}</Text>
        </View>
        <StitchBar
          track
          mode="length"
          height={6}
          value={percent}
          tone={done ? 'expense' : 'primary'}
        />
        <View style={styles.figures}>
          <Text style={textStyles.text}>{savedText(goal)}</Text>
          <Text style={[styles.remain, isOver(goal) && styles.over]}>{remainText(goal)}</Text>
        </View>
        {(due || note) && (
          <Text numberOfLines={1} style={styles.more}>
            {[due, note].filter(Boolean).join(' · ')}
          </Text>
        )}
      </PressableScale>
    </Pocket>
  );
}

/** A small flag on a pole, filled once the goal is reached. */
function Flag({ done }: { done: boolean }) {
  // One ink for pole and cloth; until the goal is done the cloth is only outlined.
  const ink = done ? tokens.expense : tokens.textSub;
  return (
    <Svg width={22} height={26} viewBox="0 0 22 26">
      <Path d="M4 2v22" stroke={ink} strokeWidth={2} strokeLinecap="round" />
      <Path
        d="M4 3.5h14l-4 4.5 4 4.5H4z"
        stroke={ink}
        strokeWidth={1.6}
        strokeLinejoin="round"
        fill={done ? ink : 'none'}
      />
    </Svg>
  );
}

/**
 * title takes the free width of the head, which keeps stamp and percent at the right. over stands
 * after remain in the style list, so it changes the colour and leaves the rest.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm, padding: t.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 22,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  percent: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: t.space.sm,
  },
  remain: { fontSize: t.font.base, lineHeight: 19, fontWeight: t.weight.medium, color: t.text },
  over: { color: t.expense },
  more: {
    paddingTop: t.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.textSub,
  },
}));
