/*
 * Draws the question kept in learnQuestion, which offerToLearn sets after a move. Either answer
 * goes to its handler together with the question, and both handlers set learnQuestion to null,
 * which makes the box vanish.
 */
import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { themedStyles } from '../../../ui/theme/tokens';
import { categoryText } from '../../categoryText';
import { TextAction } from '../TextAction';
import { useBusy, useScreen, useScreenState } from '../useScreen';
import { acceptLearning, declineLearning } from './offerToLearn';

/** Asks whether a phrase shall be recorded under a category from now on. */
export function LearnQuestion() {
  const t = useT();
  const screen = useScreen();
  // Its label is what is read here, while its phrase is what gets stored: for "KFC 35" the user
  // sees "KFC".
  const question = useScreenState((state) => state.learnQuestion);
  // Both answers are locked while the screen is busy, as a yes starts a save of its own.
  const busy = useBusy();
  if (!question) return null;
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {t('rec.learnAskPrefix')}
        {question.label}
        {t('rec.learnAskMid')}
        {categoryText(question.categoryName)}
        {t('rec.learnAskSuffix')}
      </Text>
      <View style={styles.answers}>
        <TextAction
          label={t('rec.learnNo')}
          tone="quiet"
          disabled={busy}
          onPress={() => declineLearning(screen, question)}
        />
        <TextAction
          label={t('rec.learnYes')}
          disabled={busy}
          onPress={() => acceptLearning(screen, question)}
        />
      </View>
    </View>
  );
}

/**
 * The text asks for 180 of width; where that doesn't fit beside the answers, they wrap below it
 * and stay at the right edge.
 */
const styles = themedStyles((t) => ({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: t.space.sm,
    paddingLeft: t.space.md,
    borderRadius: 12,
    backgroundColor: t.primarySoft,
  },
  text: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 180,
    paddingVertical: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 19,
    color: t.text,
  },
  answers: { flexDirection: 'row', marginLeft: 'auto' },
}));
