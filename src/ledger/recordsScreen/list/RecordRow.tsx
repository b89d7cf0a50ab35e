/*
 * Draws one entry and routes the gestures on it. The screen's picked list switches the row between
 * two modes: normally a tap opens the receipt, while a long press, the dots or a pull lead to the
 * menu or a restore; during picking only the tap is left, and it toggles the choice. Facts fills
 * the text column, and the styles join neighbouring rows into one card.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { money } from '../../../core/money';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { CatIcon } from '../../icons/CatIcon';
import { baseAmountOf, cameIn, restoreRecord } from '../../records';
import { isForeignRow, signedAmount, splitLineOf } from '../recordFacts';
import { isPending, menuLabel, pickLabel, rowLabel, rowSubline, rowTitle } from '../rowTexts';
import { TagLine } from '../TagLine';
import { useScreen, useScreenState } from '../useScreen';
import { SwipeRow } from './SwipeRow';

export interface RecordRowProps {
  /**
   * The memo compares it by reference, so a changed entry has to arrive as a new object for the
   * row to be drawn again.
   */
  record: LedgerRecord;
  /** Its place on the card of its day. */
  first: boolean;
  last: boolean;
}

/** An entry in the list, with the ways to it: a tap, a long press, its menu, a pull to the left. */
export const RecordRow = memo(function RecordRow({ record, first, last }: RecordRowProps) {
  const t = useT();
  const { tokens } = useTheme();
  const screen = useScreen();
  // Three answers in one: undefined while nothing is being picked, otherwise whether this entry is
  // chosen. With picked as [4, 9], entry 4 gets true and entry 5 false; with an empty list each
  // row gets false, so picking goes on with nothing chosen.
  const picked = useScreenState((state) => state.picked?.includes(record.id));
  const picking = picked !== undefined;
  // Decides what the pull offers: restoring for a voided entry, voiding for any other.
  const voided = Boolean(record.voided_at);

  // The receipt opens in view mode with voidAskedId and refundOpenId set to null.
  const openReceipt = () =>
    screen.openRecord(record, 'view', { voidAskedId: null, refundOpenId: null });
  // Shared by the long press, the dots and the pull on an entry that isn't voided. Though that
  // pull is labelled as voiding, it only opens the menu and writes nothing by itself.
  const openMenu = () => screen.store.setState({ menuRecord: record });
  // Unlike voiding, this writes straight from the pull. The request is passed as a function, so it
  // is screen.write that starts it.
  const restore = () => screen.write(() => restoreRecord(record.id), 'rec.restoredMsg');

  // The dots are a sibling of the large pressable, not a child, so they have a label and a press
  // of their own. The box for the tick and the category picture share the 36 by 36 mark, which
  // keeps the texts in place when picking begins. Outside of picking the selected state is
  // undefined, so the row isn't announced as something unselected.
  return (
    <SwipeRow
      enabled={!picking}
      label={t(voided ? 'rec.restore' : 'rec.void')}
      color={voided ? tokens.primary : tokens.expense}
      onAction={voided ? restore : openMenu}
      style={[styles.card, first && styles.first, last && styles.last]}
    >
      <PressableScale
        accessibilityLabel={picking ? pickLabel(record, picked) : rowLabel(record)}
        accessibilityHint={picking ? undefined : t('rec.longPressHint')}
        accessibilityState={{ selected: picked }}
        onPress={() => (picking ? screen.togglePick(record.id) : openReceipt())}
        onLongPress={picking ? undefined : openMenu}
        delayLongPress={320}
        ripple={false}
        style={[styles.row, !last && styles.divided, picked && styles.picked]}
        pressedStyle={styles.pressed}
      >
        {picking ? (
          <View style={[styles.mark, styles.box]}>
            <Text style={styles.check}>{picked && '✓'}</Text>
          </View>
        ) : (
          <View style={[styles.mark, record.category_icon_final && styles.square]}>
            <CatIcon slug={record.category_icon_final} color={tokens.textSub} />
          </View>
        )}
        <View style={styles.columns}>
          <Facts record={record} />
          <Text
            style={[
              styles.amount,
              cameIn(record) ? styles.earned : styles.spent,
              voided && styles.struck,
            ]}
          >
            {signedAmount(record)}
            {isForeignRow(record) && ` ${record.currency}`}
          </Text>
        </View>
      </PressableScale>
      {!picking && (
        <PressableScale
          accessibilityLabel={menuLabel(record)}
          onPress={openMenu}
          hitSlop={8}
          style={styles.more}
        >
          <Text style={styles.dots}>⋯</Text>
        </PressableScale>
      )}
    </SwipeRow>
  );
});

/**
 * A foreign entry shows two amounts: its own with the currency in the amount column, and here the
 * base amount after "≈". The badges are independent of each other, so a private entry that is
 * voided and has a note shows all three.
 */
function Facts({ record }: { record: LedgerRecord }) {
  const t = useT();
  const subline = rowSubline(record);
  // An empty text means there is no split to tell, and the badge is left out.
  const split = splitLineOf(record);
  // React Native wants strings inside a Text, so the subline and the split are compared with ''
  // and the note goes through a ternary; an empty one then leaves no bare string in the View. The
  // private label loses its leading spaces and dots, which would look stray in a badge: " · X"
  // becomes "X".
  return (
    <View style={styles.facts}>
      <Text numberOfLines={1} style={styles.title}>
        {rowTitle(record)}
      </Text>
      <View style={styles.line}>
        {subline !== '' && (
          <Text numberOfLines={1} style={styles.subline}>
            {subline}
          </Text>
        )}
        {isForeignRow(record) && <Text style={styles.subline}>≈{money(baseAmountOf(record))}</Text>}
        {split !== '' && <Text style={styles.badge}>{split}</Text>}
        {record.visibility === 'private' && (
          <Text style={styles.badge}>{t('rec.metaPrivate').replace(/^[ ·]+/, '')}</Text>
        )}
        {isPending(record) && <Text style={[styles.badge, styles.soft]}>{t('rec.pending')}</Text>}
        {record.voided_at && <Text style={styles.badge}>{t('rec.voided')}</Text>}
        {record.confirm_status === 'rejected' && (
          <Text style={[styles.badge, styles.spent]}>{t('rec.rejected')}</Text>
        )}
        {record.note ? <Text style={[styles.badge, styles.soft]}>{t('rec.hasNote')}</Text> : null}
      </View>
      <TagLine record={record} />
    </View>
  );
}

/**
 * A row in the middle of a day has only side borders; a day's single entry is first and last at
 * once and gets the full outline with four round corners. Later styles in an array win, which is
 * how picked covers the card's background and soft recolours a badge.
 */
const styles = themedStyles((t) => ({
  // Each row draws its piece of the day's card.
  card: {
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderRightWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    backgroundColor: t.card,
  },
  first: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopLeftRadius: t.radiusCard,
    borderTopRightRadius: t.radiusCard,
  },
  last: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomLeftRadius: t.radiusCard,
    borderBottomRightRadius: t.radiusCard,
  },
  row: {
    flexDirection: 'row',
    gap: t.space.md,
    minHeight: 60,
    padding: t.space.md,
    // The card cuts off what lies outside of it.
    outlineOffset: -2,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  pressed: { backgroundColor: t.pressBg },
  picked: { backgroundColor: t.primarySoft },
  mark: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  square: { borderRadius: 10, backgroundColor: t.bg },
  box: { borderWidth: 1, borderColor: t.line, borderRadius: 10 },
  check: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.primary },
  // Where the text is large, the amount goes under the facts.
  columns: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.md },
  // One line alone stands beside the middle of its picture.
  facts: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 96,
    justifyContent: 'center',
    minHeight: 36,
    gap: 3,
  },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4, columnGap: 6 },
  subline: { flexShrink: 1, fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  badge: {
    paddingHorizontal: 6,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.textSub,
    backgroundColor: t.skeleton,
  },
  soft: { color: t.primary, backgroundColor: t.primarySoft },
  amount: {
    marginLeft: 'auto',
    // Room for the dots.
    paddingBottom: t.space.lg,
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    fontVariant: ['tabular-nums'],
  },
  spent: { color: t.expense },
  earned: { color: t.income },
  struck: { opacity: 0.6, textDecorationLine: 'line-through' },
  // The dots stand under the amount; the touch area reaches further.
  more: { position: 'absolute', right: 0, bottom: 0, paddingHorizontal: 12, paddingVertical: 6 },
  dots: { fontSize: t.font.base, lineHeight: 16, color: t.textSub },
}));
