/*
 * Draws the greeting on top of the home page: a title and chip for the part of the day, a mark
 * when the shop's book is open, the familiarity from the summary, and one line below. That line is
 * chosen from the greeting of the day, the pending tasks and the stage reached with the family, in
 * this order of questions. The greeting comes asynchronously, so until it arrives the line is
 * chosen as if there were none.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { dayStr } from '../../core/dates';
import { textOf, useLocale, useT } from '../../i18n/i18n';
import { useBook } from '../../ledger/book';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { stageOf } from '../../understand/intimacy';
import { familiarityText } from '../lines/familiarityText';
import { pickLine, type Scene } from '../lines/mascotLines';
import { pendingTotal } from '../loops/loops';
import { useShell, useShellState } from '../shell/ShellContext';
import { dayPart, greetingOfTheDay } from './greeting';
import { useHour } from './useHour';

/** Greets at the top of the home page, in either mode, while no answer shows. */
export function GreetingHeader() {
  // All that stands here follows the language.
  useLocale();
  const part = dayPart(useHour());
  const today = dayStr(0);
  const summary = useShellState((state) => state.summary);
  const pending = useShellState(pendingTotal);
  // Being hidden only leaves out the drawing. The component stays mounted and keeps its greeting
  // for when the page is home again and no answer is open.
  const visible = useShellState(({ page, resultOpen }) => page === 'home' && !resultOpen);
  const [greeting, setGreeting] = useState<Scene | null>(null);
  // Asked again when a render finds another day; the earlier greeting stands until the new one is
  // there.
  useEffect(() => {
    void greetingOfTheDay(today).then(setGreeting);
  }, [today]);

  // This return has to stay below all the hooks, since React needs them called in the same order
  // at each render.
  if (!visible) return null;
  // Without a summary the score counts as 0.
  const stage = stageOf(summary?.family.intimacy_score ?? 0);
  // With a greeting for today, pending tasks take its place: 2 pending gives 'pending_todo', 0
  // gives the greeting. Without one, pending tasks play no part and the stage decides. The stage
  // 'cold' has no scene, so the line of the day part is shown instead.
  const scene = greeting
    ? pending > 0
      ? 'pending_todo'
      : greeting
    : stage === 'cold'
      ? null
      : (`home_${stage}` as const);
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.title}>
          {textOf(part.title)}
        </Text>
        <View style={styles.chip}>
          <Text style={styles.chipText}>{textOf(part.chip)}</Text>
        </View>
        <OpenShop />
        {summary && (
          <Text numberOfLines={1} style={styles.familiarity}>
            {familiarityText(summary.family.familiarity)}
          </Text>
        )}
      </View>
      <Text style={styles.line}>{scene ? pickLine(scene) : textOf(part.line)}</Text>
    </View>
  );
}

/** Says that what is told now goes into the shop's book; leads to where the other one is opened. */
function OpenShop() {
  const t = useT();
  const { navigation } = useShell();
  // In the home book there is nothing to tell. For the other one, the book styles come last in
  // their arrays, so that their colours win over the chip's.
  if (useBook() === 'home') return null;
  return (
    <PressableScale
      hitSlop={8}
      onPress={() => navigation.openPage('records')}
      style={[styles.chip, styles.book]}
    >
      <Text style={[styles.chipText, styles.bookText]}>{t('home.openShop')}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  header: { gap: 6, paddingHorizontal: 20, paddingTop: t.space.md, paddingBottom: t.space.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  title: { fontSize: 22, fontWeight: t.weight.semibold, color: t.text },
  chip: {
    paddingHorizontal: t.space.sm,
    paddingVertical: 3,
    borderRadius: 999,
    backgroundColor: t.chipBg,
  },
  book: { backgroundColor: t.warnBg },
  bookText: { color: t.warning },
  chipText: { fontSize: t.font.xs, color: t.chipText },
  familiarity: { flexShrink: 1, marginLeft: 'auto', fontSize: t.font.xs, color: t.textSub },
  line: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
