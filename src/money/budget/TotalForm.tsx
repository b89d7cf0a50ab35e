/*
 * Holds the typed total as text and sorts a save into three outcomes: blank text leads to the
 * cancel question, an unusable sum puts a message on the field, and a good one goes to onSave. The
 * button and the keyboard's submit key run the same save.
 */
import { useState } from 'react';
import { money, readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { CancelQuestion } from './CancelQuestion';

interface TotalFormProps {
  /** What the field begins with. */
  start: string;
  /** Stands in place of the hint. */
  hint?: string;
  /** What the parts of the budget hold together. */
  allocated: number;
  writes: SheetWrites;
  onClose: () => void;
  onSave: (total: number) => void;
  onCancelBudget: () => void;
}

/** Sets the month's total; an empty one cancels it, after a question. */
export function TotalForm(props: TotalFormProps) {
  const { start, hint, allocated, writes, onClose, onSave, onCancelBudget } = props;
  const t = useT();
  // Taken from start on mount only; a later start does not overwrite the field.
  const [typed, setTyped] = useState(start);
  // Errors of the input stay here at the field, apart from those that writes carries.
  const [mistake, setMistake] = useState('');
  const [asking, setAsking] = useState(false);

  function save() {
    // Has to come before readSum, since blank text means cancelling and not a wrong number.
    if (!typed.trim()) return setAsking(true);
    const total = readSum(typed);
    if (Number.isNaN(total)) return setMistake(t('sh2.budget.errNeg'));
    // The parts must fit into the total, and an equal one passes. With 2500 allocated, typing 2000
    // is refused with 2500 and the 500 that is too much.
    if (allocated > total) {
      const sums = { a: money(allocated), b: money(allocated - total) };
      return setMistake(fill(t('sh2.budget.totalOverPools'), sums));
    }
    onSave(total);
  }

  return (
    <>
      <FormField
        accessibilityLabel={t('sh2.budget.fieldTotal')}
        kind="number"
        unit={t('sh2.common.yuan')}
        placeholder={t('sh2.budget.placeholder')}
        hint={hint ?? t('sh2.budget.hint')}
        error={mistake}
        value={typed}
        editable={!writes.busy}
        onSubmitEditing={save}
        onChangeText={(text) => {
          setTyped(text);
          // The message belonged to the former text.
          setMistake('');
        }}
      />
      {asking ? (
        <CancelQuestion
          writes={writes}
          onBack={() => setAsking(false)}
          onConfirm={onCancelBudget}
        />
      ) : (
        <FormFoot
          writes={writes}
          cancel={t('sh2.budget.poolsCancel')}
          onCancel={onClose}
          save={t('sh2.budget.saveBtn')}
          saving={t('sh2.budget.saving')}
          onSave={save}
        />
      )}
    </>
  );
}
