/*
 * Lists the possible readings of a vague time span and reports the one that is tapped. Where the
 * platform can pick dates, the user may also choose days of their own, which are checked for order
 * before they go out through the same onPick. The card doesn't close itself: both onPick and
 * onCancel leave that to the parent. Its one piece of state is the message about a range in the
 * wrong order.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ParsedQuery, RangeCandidate } from '../../../contract/intent';
import { fill, listed, useT } from '../../i18n/i18n';
import { canPickDate } from '../../platform/datePicker';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { IcSub } from '../kit/IcSub';
import { pickRange } from '../pickRange';
import { rangeSpanLabel } from '../ranges';

interface RangeConfirmCardProps {
  query: ParsedQuery;
  /**
   * Called with from no later than to for a range the user picked; candidates are passed on as
   * they came.
   */
  onPick: (from: string, to: string) => void;
  onCancel: () => void;
}

/** Asks which days were meant, when what was said can be read in several ways. */
export function RangeConfirmCard({ query, onPick, onCancel }: RangeConfirmCardProps) {
  const t = useT();
  const [error, setError] = useState('');
  // Without an ambiguity there are no candidates. Without a default key, or with one that matches
  // none of them, no candidate is marked.
  const { candidates = [], default_key } = query.range_ambiguity ?? {};
  // This has to stay below the hooks, since React needs the same hooks in the same order at each
  // render.
  if (candidates.length === 0) return null;

  async function pickOwn() {
    // An old message goes before the picker opens, so it doesn't stand beside a new attempt.
    setError('');
    const range = await pickRange(query.from);
    // No range means that nothing was picked; the card stays as it was, without a message.
    if (!range) return;
    const { from, to } = range;
    // The comparison is of texts, so it relies on both days having the same sortable form. Equal
    // days pass as a span of one day.
    if (from <= to) return onPick(from, to);
    // Each day is written as a span that starts and ends on itself, which gives the message the
    // same wording for days as the candidates have.
    const [start, end] = [rangeSpanLabel(from, from), rangeSpanLabel(to, to)];
    setError(fill(t('rg.errOrder'), { from: start, to: end }));
  }

  // After a wrong order the link offers a retry instead of a first choice. The message has the
  // alert role so that screen readers can announce it.
  return (
    <Card padding="lg" style={styles.card}>
      <IcHeader icon="clock" face="attend">
        {t('rg.header')}
      </IcHeader>
      <View>
        <Text style={styles.title}>{t('rg.title')}</Text>
        <IcSub>{t('rg.hint')}</IcSub>
      </View>
      {candidates.map((candidate) => (
        <Candidate
          key={candidate.key}
          candidate={candidate}
          isDefault={candidate.key === default_key}
          onPress={() => onPick(candidate.from, candidate.to)}
        />
      ))}
      {canPickDate() ? (
        <IcLink onPress={() => void pickOwn()}>{t(error ? 'rg.retry' : 'rg.custom')}</IcLink>
      ) : (
        <IcSub>{t('rg.legacy')}</IcSub>
      )}
      {error ? (
        <Text accessibilityRole="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <View style={styles.foot}>
        <Text style={styles.footText}>{t('rg.foot')}</Text>
        <IcLink onPress={onCancel}>{t('rg.quit')}</IcLink>
      </View>
    </Card>
  );
}

interface CandidateProps {
  candidate: RangeCandidate;
  /**
   * Changes the look alone; a default still has to be tapped to be taken.
   */
  isDefault: boolean;
  onPress: () => void;
}

function Candidate({ candidate: { label, from, to }, isDefault, onPress }: CandidateProps) {
  const t = useT();
  const { palette } = useTheme();
  // Shown below the label and also read out with it, as labels alone may not tell which days are
  // meant.
  const span = rangeSpanLabel(from, to);
  // Laid over the base style for the default candidate, together with a thicker left border, so
  // the mark doesn't rest on colour alone.
  const marked = { borderColor: palette.primary, backgroundColor: palette.primarySoft };
  return (
    <PressableScale
      accessibilityLabel={listed(label, span)}
      onPress={onPress}
      style={[styles.candidate, isDefault && [styles.default, marked]]}
    >
      <View style={styles.texts}>
        <View style={styles.names}>
          <Text style={styles.label}>{label}</Text>
          {isDefault && (
            <Text style={[styles.badge, { color: palette.primary, borderColor: palette.primary }]}>
              {t('rg.defaultTag')}
            </Text>
          )}
        </View>
        <Text style={styles.span}>{span}</Text>
      </View>
      <Text style={[styles.pick, isDefault && { color: palette.primary }]}>{t('rg.pick')}</Text>
    </PressableScale>
  );
}

/**
 * The foot wraps: its text asks for a width of 180 and takes the spare room, and the link moves to
 * the next line when both don't fit.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  candidate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radius,
  },
  default: { borderLeftWidth: 4 },
  texts: { flex: 1, gap: 2 },
  names: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  label: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  badge: {
    paddingHorizontal: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 999,
    fontSize: t.font.xs,
    lineHeight: 16,
  },
  span: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  pick: { fontSize: t.font.sm, color: t.textSub },
  error: { fontSize: t.font.sm, lineHeight: 18, color: t.expense },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: t.space.md,
    paddingTop: t.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  footText: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 180,
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.textSub,
  },
}));
