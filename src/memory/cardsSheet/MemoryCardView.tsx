/*
 * Draws one remembered card: a row with its kind, day and certainty, and below it the title, the
 * quoted fragments, a correction if there is one, and the button to delete it. It holds no state.
 * The parent asks, deletes, and sets `leaving`, which fades the card out before the parent takes
 * it off the list.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { MemoryCard } from '../../../contract/memory';
import { quoted, useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { ForgetButton } from '../ForgetButton';
import { monthDay } from '../monthDay';
import { doubtOf, kindText, sureText, titleText } from './cardTexts';

/**
 * How long the fade takes. The sheet pauses just as long between marking a card as leaving and
 * dropping it; a shorter pause there would cut the fade off.
 */
export const LEAVE_MS = 200;

interface MemoryCardViewProps {
  card: MemoryCard;
  /** It has just been forgotten. */
  leaving: boolean;
  disabled: boolean;
  onDelete: () => void;
}

/** Something that she remembers, and how sure she is of it. */
export function MemoryCardView({ card, leaving, disabled, onDelete }: MemoryCardViewProps) {
  const t = useT();
  // Picks the look of the certainty label: a confidence of 85 gives 0 and the plain style, 60
  // gives 1 and `doubted`, 20 gives 2 and both styles, where `doubtful` comes last and so its
  // dashed border wins.
  const doubt = doubtOf(card);
  // Shown as the title and also spoken with the delete button, so both name the card alike, even
  // where it has no title of its own.
  const title = titleText(card);
  return (
    <EaseTo look={{ opacity: leaving ? 0 : 1 }} duration={LEAVE_MS}>
      <Card padding="none">
        <View style={styles.card}>
          <View style={styles.head}>
            <Text style={styles.kind}>{kindText(card.kind)}</Text>
            {card.day ? <Text style={styles.day}>{monthDay(card.day)}</Text> : null}
            <Text
              style={[styles.sure, doubt > 0 && styles.doubted, doubt === 2 && styles.doubtful]}
            >
              {sureText(card)}
            </Text>
          </View>
          <View style={styles.body}>
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.title}>
                {title}
              </Text>
              {card.fragments.map((fragment) => (
                <Text key={fragment} style={styles.words}>
                  {quoted(fragment)}
                </Text>
              ))}
              {card.corrected ? (
                <Text numberOfLines={2} style={styles.words}>
                  {t('ms.pmem.correctedPrefix') + card.corrected}
                </Text>
              ) : null}
            </View>
            <ForgetButton
              label={t('ms.pmem.delete')}
              about={title}
              disabled={disabled}
              onPress={onDelete}
            />
          </View>
        </View>
      </Card>
    </EaseTo>
  );
}

/**
 * The right padding sits on `head` and not on `card`, so the delete button, which brings its own
 * padding, reaches the card's edge. `flex-end` in `body` keeps that button at the bottom when the
 * texts grow.
 */
const styles = themedStyles((t) => ({
  card: { paddingLeft: t.space.lg, paddingTop: t.space.md },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingRight: t.space.lg,
  },
  kind: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: t.primarySoft,
    fontSize: t.font.xs,
    lineHeight: 16,
    fontWeight: t.weight.medium,
    color: t.primary,
  },
  day: {
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  sure: {
    marginLeft: 'auto',
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: t.textSub,
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.textSub,
  },
  doubted: { borderColor: t.line, color: t.textSub },
  doubtful: { borderWidth: 1, borderStyle: 'dashed', borderColor: t.stitch },
  body: { flexDirection: 'row', alignItems: 'flex-end' },
  texts: { flex: 1, gap: 2, paddingTop: t.space.sm, paddingBottom: t.space.md },
  title: { fontSize: t.font.md, lineHeight: 21, fontWeight: t.weight.medium, color: t.text },
  words: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
}));
