/*
 * Edits the list of parts as typed rows and gives them back as drafts on saving. Each edit goes
 * through change, which also clears the last message and the pending question about keeping no
 * part. When the caller passes a new list while the form is open, it is joined with what was typed
 * during render, before anything is shown. Saving asks first if the list is empty, then checks the
 * rows against the total, then submits.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { PoolDraft } from '../../../contract/money';
import { joinedParts } from '../../core/joined';
import { money } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { Icon } from '../../ui/kit/Icon';
import { Input } from '../../ui/kit/Input';
import { PressableScale } from '../../ui/kit/PressableScale';
import { AddButton } from '../../ui/listing/AddButton';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { mistakeIn, poolsOf, rowsOf, type TypedPool, typedPool, typedSum } from './poolForm';
import { placeText } from './shares';

interface PoolsEditorProps {
  /** The parts as they are; others of them are taken over around what was typed. */
  pools: readonly PoolDraft[];
  /** One that was said: it waits in its place or behind them. */
  told: { name: string; amount: number | null } | null;
  /**
   * The month's sum that the parts are measured against, both in the line below the rows and on
   * saving.
   */
  total: number;
  /**
   * Highest number of rows; once it is reached, a note stands in place of the add button.
   */
  most: number;
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (pools: PoolDraft[]) => void;
}

/** Writes the parts of the budget anew, in their order of use. */
export function PoolsEditor(props: PoolsEditorProps) {
  const { pools, told, total, most, writes, onCancel, onSubmit } = props;
  const t = useT();
  // Built once, when the form is mounted. A told part that changes later is not picked up.
  const [rows, setRows] = useState<readonly TypedPool[]>(() => rowsOf(pools, told));
  // The list the rows were last matched with, kept as the common ground for the next join.
  const [before, setBefore] = useState(pools);
  // Compares by reference, so a new array with equal content is joined too. Setting state during
  // render makes React start over at once with the new rows. It has to stay behind this condition,
  // and before has to be set with it, or the render would repeat without end.
  if (pools !== before) {
    setBefore(pools);
    // Three lists go in: the old one, the typed one and the new one, so that changes on either
    // side can be told from what was there. The told part is null here because it went into the
    // rows at the start and would otherwise be added a second time.
    setRows(rowsOf(joinedParts(before, poolsOf(rows), pools).parts, null));
  }
  // True once the user has been asked about saving without any part; the next save then goes
  // through.
  const [wantsNone, setWantsNone] = useState(false);
  const sum = typedSum(rows);
  const locked = writes.busy;
  // Not just equal, since a join can be given more rows than the limit.
  const isFull = rows.length >= most;

  // Taking back wantsNone here means that the answer holds only for the list it was given for.
  // After any edit the question is asked again.
  function change(next: readonly TypedPool[]) {
    writes.setError('');
    setWantsNone(false);
    setRows(next);
  }
  // Rows are found by key and not by index, because removing one shifts all those behind it.
  const edit = (key: number, changes: Partial<TypedPool>) =>
    change(rows.map((row) => (row.key === key ? { ...row, ...changes } : row)));

  function save() {
    const pools = poolsOf(rows);
    // To keep no part at all is asked first.
    if (pools.length === 0 && !wantsNone) return setWantsNone(true);
    // Looks at the typed rows and not at the drafts. An empty message means there is nothing to
    // object to.
    const mistake = mistakeIn(rows, total);
    if (mistake) writes.setError(mistake);
    else onSubmit(pools);
  }

  // Places are numbered from the current index, so removing a row moves the later ones up. A sum
  // equal to the total is still within it; only a larger one changes wording and colour.
  return (
    <ScrollView {...besideKeyboard} style={fadedEdges.foot} contentContainerStyle={styles.form}>
      {rows.map(({ key, name, amount }, at) => (
        <View key={key} style={styles.row}>
          <Text style={styles.place}>{placeText(at)}</Text>
          <View style={styles.name}>
            <Input
              accessibilityLabel={`${placeText(at)} ${t('sh2.budget.poolsNamePh')}`}
              placeholder={t('sh2.budget.poolsNamePh')}
              maxLength={12}
              value={name}
              editable={!locked}
              onChangeText={(text) => edit(key, { name: text })}
            />
          </View>
          <Text style={styles.place}>¥</Text>
          <View style={styles.amount}>
            <Input
              accessibilityLabel={`${placeText(at)} ${t('sh2.budget.amountLabel')}`}
              kind="number"
              placeholder="0"
              value={amount}
              editable={!locked}
              onChangeText={(text) => edit(key, { amount: text })}
            />
          </View>
          <PressableScale
            accessibilityLabel={`${t('sh2.budget.poolsDel')} ${placeText(at)} ${name}`}
            disabled={locked}
            onPress={() => change(rows.filter((row) => row.key !== key))}
            style={styles.remove}
          >
            <Icon name="close" size={18} color={tokens.textMuted} />
          </PressableScale>
        </View>
      ))}
      {isFull ? (
        <Text style={textStyles.foot}>{fill(t('sh2.budget.poolsAddMax'), { n: most })}</Text>
      ) : (
        <AddButton
          label={t('sh2.budget.poolsAdd')}
          disabled={locked}
          onPress={() => change([...rows, typedPool()])}
        />
      )}
      <Text style={[textStyles.text, sum > total && styles.over]}>
        {fill(t(sum > total ? 'sh2.budget.poolsSumOver' : 'sh2.budget.poolsSum'), {
          a: money(sum),
          b: money(total),
          c: money(total - sum),
        })}
      </Text>
      {wantsNone && <Text style={textStyles.text}>{t('sh2.budget.poolsEmptyAsk')}</Text>}
      <FormFoot
        writes={writes}
        cancel={t('sh2.budget.poolsCancel')}
        onCancel={onCancel}
        save={t('sh2.budget.poolsSave')}
        saving={t('sh2.budget.poolsSaving')}
        onSave={save}
      />
    </ScrollView>
  );
}

/**
 * The cross is 18 wide in a box of 36, which leaves 9 on each side; the margin of -9 takes back
 * the right one. A change to the icon size or the width needs a new margin.
 */
const styles = themedStyles((t) => ({
  form: { gap: t.space.md, padding: t.space.lg, paddingBottom: t.space.xl },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  place: { fontFamily: t.font.mono, fontSize: t.font.base, color: t.textSub },
  name: { flex: 3 },
  amount: { flex: 2, minWidth: 104 },
  // Its cross ends where the fields under it do.
  remove: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 44,
    marginRight: -9,
  },
  over: { color: t.expense },
}));
