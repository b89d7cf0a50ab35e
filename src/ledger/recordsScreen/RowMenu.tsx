/*
 * Shows a bottom overlay with the actions for one entry of the list. The store's menuRecord both
 * opens the menu and supplies its content, and null means closed. Cancelling, closing the overlay
 * and choosing an action all set it back to null. The choices then go on through the screen's
 * openRecord or startPick, so nothing is written to the ledger from here.
 */
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { textOf, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Overlay } from '../../ui/kit/Overlay';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { CatIcon } from '../icons/CatIcon';
import { cameIn } from '../records';
import { remarkText } from '../remarkText';
import { titleWord } from './detail/receiptFacts';
import { signedAmount } from './recordFacts';
import { useScreen, useScreenState } from './useScreen';

/** What can be done with one entry of the list. */
export function RowMenu() {
  const t = useT();
  const { store } = useScreen();
  const record = useScreenState((state) => state.menuRecord);
  const close = () => store.setState({ menuRecord: null });
  // The record is tested again inside the overlay because MenuHead and Choices need one that isn't
  // null. Opening and content hang on the same value, so they change in the same render.
  return (
    <Overlay open={record !== null} onClose={close} side="bottom" label={t('rec.more')}>
      {record && (
        <>
          <MenuHead record={record} />
          <Choices record={record} />
          <View style={styles.foot}>
            <Button variant="secondary" size="lg" block label={t('rec.cancel')} onPress={close} />
          </View>
        </>
      )}
    </Overlay>
  );
}

/**
 * Names the entry the menu acts on. When the remark gives no text, the second line falls back to
 * the date. An entry for which cameIn is false takes the expense colour, whatever its type.
 */
function MenuHead({ record }: { record: LedgerRecord }) {
  // The middle column takes the width that is left and cuts its texts to one line, so a long title
  // doesn't push the amount out of the row.
  return (
    <View style={styles.head}>
      <View style={styles.icon}>
        <CatIcon slug={record.category_icon_final} size={22} color={tokens.primary} />
      </View>
      <View style={styles.facts}>
        <Text numberOfLines={1} style={styles.title}>
          {titleWord(record)}
        </Text>
        <Text numberOfLines={1} style={styles.sub}>
          {remarkText(record) || record.record_date}
        </Text>
      </View>
      <Text style={[styles.amount, cameIn(record) ? styles.earned : styles.spent]}>
        {signedAmount(record)}
      </Text>
    </View>
  );
}

/**
 * Builds the actions anew for the given entry; each run closes over that record.
 */
function Choices({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { store, openRecord, startPick } = useScreen();

  // The batch choice starts picking with this entry already picked: for id 12, startPick gets
  // [12].
  const choices = [
    {
      glyph: textOf(['查', '⌕']),
      label: t('rec.viewDetail'),
      // A null voidAskedId opens the record without naming an entry to be voided; the edit choice
      // does the same.
      run: () => openRecord(record, 'view', { voidAskedId: null }),
    },
    {
      glyph: textOf(['改', '✎']),
      label: t('rec.edit'),
      run: () => openRecord(record, 'edit', { voidAskedId: null }),
    },
    {
      glyph: textOf(['废', '✕']),
      label: t('rec.void'),
      // Choosing this voids nothing yet. It opens the entry for editing with its own id in
      // voidAskedId, so for id 12 the only difference from the edit choice is 12 in place of null.
      run: () => openRecord(record, 'edit', { voidAskedId: record.id }),
      danger: true,
    },
    { glyph: textOf(['批', '✓']), label: t('rec.batchMode'), run: () => startPick([record.id]) },
  ];
  // The glyph is the React key, so a further choice needs a glyph that none of the others has, in
  // either form given to textOf.
  return (
    <View style={styles.choices}>
      {choices.map(({ glyph, label, run, danger }) => (
        <PressableScale
          key={glyph}
          accessibilityLabel={label}
          onPress={() => {
            // The menu is closed before the action changes the screen. The action still has its
            // entry, since it holds the record from the props and doesn't read menuRecord.
            store.setState({ menuRecord: null });
            run();
          }}
          ripple={false}
          style={styles.choice}
        >
          <View style={styles.tile}>
            <Text style={[styles.glyph, danger && styles.spent]}>{glyph}</Text>
          </View>
          <Text style={[styles.label, danger && styles.spent]}>{label}</Text>
        </PressableScale>
      ))}
    </View>
  );
}

/**
 * The spent style colours outgoing amounts and also the glyph and label of the void choice, so a
 * change to it shows in both places.
 */
const styles = themedStyles((t) => ({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.lg,
  },
  icon: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: t.primarySoft,
  },
  facts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
  sub: { fontSize: t.font.sm, color: t.textSub },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    fontVariant: ['tabular-nums'],
  },
  spent: { color: t.expense },
  earned: { color: t.income },
  choices: { flexDirection: 'row', paddingHorizontal: t.space.sm },
  choice: { flex: 1, alignItems: 'center', gap: 6, paddingVertical: t.space.sm },
  tile: {
    width: 46,
    maxWidth: '96%',
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: t.bg,
  },
  glyph: { fontSize: t.font.lg, color: t.text },
  label: { fontSize: t.font.sm, textAlign: 'center', color: t.textSub },
  foot: { padding: t.space.lg, paddingBottom: 0 },
}));
