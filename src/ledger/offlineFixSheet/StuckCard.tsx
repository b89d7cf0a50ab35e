/*
 * Draws one refused entry as a card: its sum, day and remark, then either the note that it was
 * stored or the means to mend it. `choicesFor` sorts the categories for the entry, and the card
 * passes the result on to the chips, where a tap calls `onPick`. Sending and dropping are left to
 * the parent, which answers through `entry`, `sending` and `busy`. The only state kept here is
 * whether the list of categories is unfolded.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { DangerAction } from '../../ui/kit/DangerAction';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { categoryText } from '../categoryText';
import { choicesFor, type StuckEntry } from './stuckEntries';

/**
 * How many chips show before the list is unfolded. A matched category stands first in the list, so
 * it is among them.
 */
const FIRST_CHOICES = 8;

interface StuckCardProps {
  entry: StuckEntry;
  /**
   * May hold other types than the entry's; `choicesFor` leaves those out.
   */
  categories: readonly Category[];
  /** Why there are no categories, if they could not be read. */
  failed: boolean;
  /** This entry is being sent. */
  sending: boolean;
  /** Any entry is. */
  busy: boolean;
  onPick: (category: Category) => void;
  onDrop: () => void;
}

/** An entry that was refused, and what can be done about it. */
export function StuckCard(props: StuckCardProps) {
  const { entry, sending, busy, onDrop } = props;
  const t = useT();
  const { payload, sentAs, error } = entry;
  // Compared with null, so that a category with an empty name counts as sent too; the line then
  // goes without the name.
  const sent = sentAs !== null;
  // `matched` is null when no category fits. If the entry has a hint, the card then shows those
  // words, so that the user can choose by them.
  const { matched, choices } = choicesFor(entry, props.categories);
  return (
    <Card style={[styles.card, sent && styles.sentCard]}>
      <View style={styles.head}>
        <Text style={[styles.amount, sent && styles.muted]}>
          ¥{Number(payload.amount).toFixed(2)}
        </Text>
        {sent && <Text style={styles.badge}>{t('ms.off.sentBadge')}</Text>}
        <Text style={styles.day}>{payload.record_date}</Text>
      </View>
      {payload.remark ? <Text style={textStyles.text}>{payload.remark}</Text> : null}
      {sent ? (
        <Text style={styles.sent}>
          {[`✓ ${t('ms.off.sent')}`, categoryText(sentAs)].filter(Boolean).join(' · ')}
        </Text>
      ) : (
        <>
          {entry.hint !== '' && matched === null && (
            <Text style={textStyles.text}>{fill(t('ms.off.hintLine'), { h: entry.hint })}</Text>
          )}
          {error !== '' && <Text style={styles.error}>{error}</Text>}
          <Choices {...props} matched={matched} choices={choices} />
          {sending && <Text style={textStyles.text}>{t('ms.off.sending')}</Text>}
          <DangerAction
            label={t('ms.off.delete')}
            disabled={busy}
            onPress={onDrop}
            style={styles.drop}
          />
        </>
      )}
    </Card>
  );
}

/**
 * Gets the sorted choices from the card, which needs `matched` itself, so they are worked out once
 * per render.
 */
function Choices(props: StuckCardProps & ReturnType<typeof choicesFor>) {
  const { entry, categories, failed, busy, onPick, matched, choices } = props;
  const t = useT();
  const [all, setAll] = useState(false);
  // With 11 choices, 8 show and the button offers the other 3; with 8 or fewer there is no button.
  const shown = all ? choices : choices.slice(0, FIRST_CHOICES);
  // An empty list can also mean that the categories are still on their way, so nothing shows here
  // until `failed` says that they could not be read.
  if (categories.length === 0) {
    return failed && <Text style={textStyles.text}>{t('ms.off.catsFail')}</Text>;
  }
  return (
    <>
      <Text style={textStyles.text}>{t('ms.off.pickCat')}</Text>
      <View style={styles.chips}>
        {shown.map((category) => (
          <Chip
            key={category.id}
            label={categoryText(category.name)}
            spoken={[entry.payload.remark, categoryText(category.name)].filter(Boolean).join(' ')}
            on={category.name === matched}
            disabled={busy}
            onPress={() => onPick(category)}
          />
        ))}
      </View>
      {shown.length < choices.length && (
        <Button
          variant="ghost"
          size="sm"
          label={fill(t('ms.off.more'), { n: choices.length - shown.length })}
          onPress={() => setAll(true)}
          flush="left"
        />
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  // The words of a button without a frame begin where the other texts do.
  drop: { alignSelf: 'flex-start', marginLeft: -t.space.lg },
  sentCard: { backgroundColor: t.okBg },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.lg,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  muted: { color: t.textSub },
  badge: { fontSize: t.font.xs, color: t.okText },
  day: { marginLeft: 'auto', fontSize: t.font.sm, color: t.textSub },
  sent: { fontSize: t.font.base, color: t.okText },
  error: { fontSize: t.font.base, lineHeight: 19, color: t.expense },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
