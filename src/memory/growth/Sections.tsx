/*
 * Lays out one month's report as a column of titled parts. Each part of the data may be missing,
 * so it is first unpacked into plain lists and numbers with empty defaults, and a part is drawn
 * when something is left in it. The opening line, the note on sources and the foot are there in
 * every case. Promises and savings goals share one percentage function for their bars, and both
 * check for a positive whole before they call it.
 */
import { Text, View } from 'react-native';
import type { GrowthSections } from '../../../contract/memory';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { StitchBar } from '../../ui/kit/StitchBar';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { Lines, Section } from './Section';

/**
 * Limits the lines drawn, not the number of further phrases that is reported below them.
 */
const MOST_LEARNED = 5;

/** What happened in a month, each part only where there is something to tell. */
export function Sections({ learned, changed, remembered, promised, missed }: GrowthSections) {
  const t = useT();
  const phrases = learned?.items ?? [];
  // Measured against the phrases that were sent, not those drawn: a count of 12 with 8 items gives
  // 4. Without a count the result is zero or negative, and the line is left out.
  const more = (learned?.count ?? 0) - phrases.length;
  // A part that is null or undefined becomes an empty object here; the defaults then fill in
  // fields that are undefined. The tests below can therefore read lengths and add numbers without
  // further checks.
  const { tags = [], goals = [] } = remembered ?? {};
  // A total of 0 hides the whole part, which also keeps percent from dividing by zero.
  const { total = 0, fulfilled = 0, withdrawn = 0 } = promised ?? {};
  const { corrections = 0, overdue = 0 } = missed ?? {};
  // Tags are keyed by their text and goals by their title, so both need to be distinct within a
  // month. The part on what was missed opens if either number is above zero, and then leaves out
  // the line whose number is 0.
  return (
    <>
      <Text style={textStyles.text}>{t('ms.growth.kicker')}</Text>
      {phrases.length > 0 && (
        <Section title={t('ms.growth.learned')}>
          <Lines
            lines={phrases
              .slice(0, MOST_LEARNED)
              .map(
                ({ phrase, category }) =>
                  `${t('ms.growth.learnedLine')}「${phrase}」${category && `→ ${categoryText(category)}`}`,
              )}
          />
          {more > 0 && (
            <Text style={textStyles.text}>{fill(t('ms.growth.more'), { n: more })}</Text>
          )}
        </Section>
      )}
      {changed && changed.items.length > 0 && (
        <Section title={t('ms.growth.changed')}>
          <Lines lines={changed.items.map(({ phrase }) => `「${phrase}」`)} />
        </Section>
      )}
      {tags.length + goals.length > 0 && (
        <Section title={t('ms.growth.remembered')}>
          {tags.length > 0 && (
            <View style={styles.tags}>
              {tags.map((tag) => (
                <Text key={tag} style={styles.tag}>
                  {tag}
                </Text>
              ))}
            </View>
          )}
          {goals.map((goal) => (
            <Goal key={goal.title} {...goal} />
          ))}
        </Section>
      )}
      {total > 0 && (
        <Section title={t('ms.growth.promised')}>
          <Lines
            lines={[fill(t('ms.growth.promisedLine'), { t: total, d: fulfilled, w: withdrawn })]}
          />
          <View style={styles.kept}>
            <StitchBar track mode="length" value={percent(fulfilled, total)} style={styles.bar} />
            <Text style={styles.figures}>{`${fulfilled} / ${total}`}</Text>
          </View>
        </Section>
      )}
      {corrections + overdue > 0 && (
        <Section title={t('ms.growth.missed')}>
          <Lines
            lines={[
              ...(corrections
                ? [fill(t('ms.growth.missedCorrectionsLine'), { n: corrections })]
                : []),
              ...(overdue ? [fill(t('ms.growth.missedOverdueLine'), { n: overdue })] : []),
            ]}
          />
          <Text style={textStyles.text}>{t('ms.growth.missedNote')}</Text>
        </Section>
      )}
      <Section title={t('ms.growth.sourceTitle')}>
        <Text style={textStyles.text}>{t('ms.growth.sourceBody')}</Text>
      </Section>
      <Text style={textStyles.foot}>{t('ms.growth.footer')}</Text>
    </>
  );
}

/**
 * Gives whole percents, at most 100: 1 of 3 is 33, and 1500 of 1000 is 100 rather than 150.
 * Rounding means that 999 of 1000 already shows 100. The whole must not be 0, since 0 / 0 is NaN
 * and Math.min would pass that on.
 */
const percent = (part: number, whole: number) => Math.min(100, Math.round((part / whole) * 100));

interface GoalProps {
  title: string;
  saved: number;
  /**
   * In the same unit as saved, as the two are divided. At zero or below there is no percentage and
   * no bar, but the sums still show.
   */
  target: number;
}

/** What the family saves for, and how far it has come. */
function Goal({ title, saved, target }: GoalProps) {
  // Either false or a number, so it is compared with false below. A goal with nothing saved yet
  // has 0, which is falsy: a plain truth test would drop its "0%", and would leave a bare 0
  // outside a Text, which React Native doesn't allow.
  const done = target > 0 && percent(saved, target);
  return (
    <View style={styles.goal}>
      <View style={styles.goalHead}>
        <Text numberOfLines={1} style={styles.goalTitle}>
          {title}
        </Text>
        {done !== false && <Text style={styles.figures}>{`${done}%`}</Text>}
      </View>
      {done !== false && <StitchBar track mode="length" value={done} />}
      <Text style={styles.sums}>{`${money(saved)} / ${money(target)}`}</Text>
    </View>
  );
}

/**
 * The figures and sums use digits of equal width, so numbers beneath each other line up. The
 * promise bar takes the room that its figures leave.
 */
const styles = themedStyles((t) => ({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: t.primarySoft,
    fontSize: t.font.base,
    lineHeight: 18,
    color: t.primary,
  },
  kept: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  bar: { flex: 1 },
  figures: {
    fontFamily: t.font.mono,
    fontSize: t.font.base,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  goal: { gap: 6 },
  goalHead: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.sm },
  goalTitle: { flex: 1, fontSize: t.font.md, lineHeight: 22, color: t.text },
  sums: {
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
}));
