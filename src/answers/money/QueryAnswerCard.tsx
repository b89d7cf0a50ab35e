/*
 * Answers a question about spending with a heading, three tabs and a way to ask about other days.
 * The query comes from outside and is never changed here: a new range goes out through
 * onRangeChange, and the card follows when new props arrive. State is limited to which tab is open
 * and whether the range choices are unfolded. The tab contents fetch their own data, and just the
 * open one is mounted.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { canPickDate } from '../../platform/datePicker';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { IcSub } from '../kit/IcSub';
import { pickRange } from '../pickRange';
import { quickRanges, rangeLabel } from '../ranges';
import { CategoryShareCard } from './CategoryShareCard';
import { SpendListCard } from './SpendListCard';
import { SpendSumCard } from './SpendSumCard';
import { SpentOn } from './SpentOn';
import { askedAbout, bookText, type SpendingProps } from './spending';

type Tab = 'sum' | 'cat' | 'list';

interface QueryAnswerCardProps extends SpendingProps {
  /** Shown first, and again after each change of the question. */
  initialTab?: Tab;
  /**
   * Passed on to the sum tab as its view; the other tabs don't get it.
   */
  sumView?: 'number' | 'bar';
  /** The entries come by size: it was asked for the largest. */
  largest?: boolean;
  /** Asks the same of other days. */
  onRangeChange?: (from: string, to: string) => void;
}

/** The spending of some days: its sum, its categories, or its entries. */
export function QueryAnswerCard(props: QueryAnswerCardProps) {
  const t = useT();
  const { query, initialTab = 'sum', onRangeChange } = props;
  const { from, to, scope = 'home' } = query;
  // The key on Tabs changes with the days, scope or subject, so React mounts it afresh and the
  // initial tab opens again. The initialTab prop must come after the spread, or an undefined one
  // in props would replace the default.
  return (
    <Card padding="lg" style={styles.card}>
      <IcHeader icon="stats" face="attend">
        {t('ms.card.queryHeader')}
      </IcHeader>
      <View>
        <Text style={styles.range}>{`${bookText(query)} · ${rangeLabel(from, to)}`}</Text>
        <IcSub>{t('ms.card.queryBasis')}</IcSub>
      </View>
      {askedAbout(query) ? <SpentOn {...props} /> : null}
      <Tabs
        key={[initialTab, from, to, scope, askedAbout(query)].join()}
        {...props}
        initialTab={initialTab}
      />
      {onRangeChange && <OtherRange from={from} onPick={onRangeChange} />}
    </Card>
  );
}

/**
 * Order on screen, and the translation key of each label.
 */
const TABS = [
  ['sum', 'ms.card.tabSum'],
  ['cat', 'ms.card.tabCat'],
  ['list', 'ms.card.tabList'],
] as const;

/**
 * Of words equally long the first wins: "By category" gives "category". Splitting an empty text
 * still yields one element, so reduce needs no start value.
 */
const longestWord = (text: string) =>
  text.split(' ').reduce((one, other) => (other.length > one.length ? other : one));

function Tabs({ query, onUnauthorized, initialTab, sumView, largest }: QueryAnswerCardProps) {
  const t = useT();
  const { palette } = useTheme();
  // The initial value counts at mount alone; a later change of initialTab works through the key
  // set by the parent.
  const [open, setOpen] = useState(initialTab);
  const spending = { query, onUnauthorized };
  const { font, space } = tokens;
  // The categories are those of the whole family.
  const tabs = TABS.filter(([tab]) => tab !== 'cat' || !query.who);
  // A word that is longer than its tab would reach over the edge.
  const words = tabs.map(([, label]) => longestWord(t(label)));
  // Labels may wrap between words, so the longest word of each decides the size. The second
  // argument is the width lost to spacing: with three tabs it makes two gaps, six paddings and 6
  // for the borders.
  const size = useFittingSize(
    words,
    (words.length - 1) * (space.sm + 3 * (space.xs + 1)),
    font.base,
  );
  // Depends on the current palette, so it is built during render and laid over the static tab
  // style.
  const chosen = { borderColor: palette.primary, backgroundColor: palette.primarySoft };
  return (
    <>
      <View style={styles.tabs}>
        {tabs.map(([tab, label]) => (
          <PressableScale
            key={tab}
            accessibilityLabel={t('ms.card.tabA11yPrefix') + t(label)}
            accessibilityState={{ selected: tab === open }}
            onPress={() => setOpen(tab)}
            style={[styles.tab, tab === open && chosen]}
          >
            <Text
              style={[
                styles.tabLabel,
                size,
                tab === open && [styles.chosen, { color: palette.primary }],
              ]}
            >
              {t(label)}
            </Text>
          </PressableScale>
        ))}
      </View>
      {open === 'sum' && <SpendSumCard {...spending} view={sumView} />}
      {open === 'cat' && <CategoryShareCard {...spending} />}
      {open === 'list' && <SpendListCard {...spending} largest={largest} />}
    </>
  );
}

interface OtherRangeProps {
  from: string;
  onPick: (from: string, to: string) => void;
}

/** For those who meant other days. */
function OtherRange({ from, onPick }: OtherRangeProps) {
  const t = useT();
  const [open, setOpen] = useState(false);

  // Both the quick ranges and the own range end here. The choices fold up before the new days are
  // reported.
  function take(range: { from: string; to: string }) {
    setOpen(false);
    onPick(range.from, range.to);
  }

  // Nothing happens when no range comes back or when it ends before it starts; the choices then
  // stay open for another try. A single day, with from equal to to, is accepted.
  async function pickOwn() {
    const range = await pickRange(from);
    if (range && range.from <= range.to) take(range);
  }

  // The pill for an own range appears just where the platform can pick a date; the quick ranges
  // are there in any case.
  return (
    <>
      <IcLink onPress={() => setOpen(!open)}>
        {t(open ? 'ms.card.collapse' : 'ms.card.changeRange')}
      </IcLink>
      {open && (
        <View style={styles.ranges}>
          {quickRanges().map((range) => (
            <PressableScale
              key={range.key}
              accessibilityLabel={t('ms.card.changeToPrefix') + range.label}
              onPress={() => take(range)}
              style={styles.pill}
            >
              <Text style={styles.pillLabel}>{range.label}</Text>
            </PressableScale>
          ))}
          {canPickDate() && (
            <PressableScale onPress={() => void pickOwn()} style={styles.pill}>
              <Text style={[styles.pillLabel, styles.own]}>{t('ms.card.pickRange')}</Text>
            </PressableScale>
          )}
        </View>
      )}
    </>
  );
}

/**
 * Tabs and pills have a minimum height instead of a fixed one, so they grow with large text.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  range: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  tabs: { flexDirection: 'row', gap: t.space.sm },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: t.control.md,
    padding: t.space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: t.radius,
    borderColor: t.line,
  },
  tabLabel: { fontSize: t.font.base, textAlign: 'center', color: t.textSub },
  chosen: { fontWeight: t.weight.semibold },
  ranges: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  pill: {
    justifyContent: 'center',
    minHeight: t.control.sm,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 999,
    borderColor: t.line,
    backgroundColor: t.bg,
  },
  pillLabel: { fontSize: t.font.base, color: t.text },
  own: { color: t.primary },
}));
