/*
 * Draws the form for a new case from fields that its owner keeps. Each input reports just what
 * changed through onChange, and the new values come back as props, so the form itself remembers
 * only whether the further fields are unfolded. Saving and its progress belong to the owner too,
 * and reach the form as writes.
 */
import { useState } from 'react';
import type { FamilyMember } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { NextAndDue } from '../task/NextAndDue';
import { isAmountWrong, isComplete, type TaskFields } from '../task/taskForm';
import { WhoField } from '../task/WhoField';

interface AddCaseProps {
  fields: TaskFields;
  members: readonly FamilyMember[];
  writes: SheetWrites;
  /**
   * Gets only the changed fields, such as a title alone, so the owner has to merge them into the
   * rest.
   */
  onChange: (changes: Partial<TaskFields>) => void;
  onCancel: () => void;
  onSave: () => void;
}

/** Adds a thing to do; its title alone is enough. */
export function AddCase({ fields, members, writes, onChange, onCancel, onSave }: AddCaseProps) {
  const t = useT();
  const text = (name: string) => t(`sh2.case.${name}`);
  const online = useOnline();
  // Folding the further fields away only hides them. An amount typed before stays in fields and is
  // still there on saving.
  const [more, setMore] = useState(false);
  // Inputs are locked while a write runs, so that what is shown remains what was sent, and while
  // offline, when saving is off as well.
  const editable = online && !writes.busy;
  return (
    <>
      <FormField
        label={text('fTitle')}
        placeholder={text('fTitlePh')}
        value={fields.title}
        onChangeText={(title) => onChange({ title })}
        maxLength={60}
        editable={editable}
      />
      <WhoField
        label={text('fWho')}
        nobody={text('nobody')}
        me={text('me')}
        members={members}
        value={fields.who}
        disabled={!editable}
        onChange={(who) => onChange({ who })}
      />
      <Button
        size="sm"
        variant="ghost"
        flush="left"
        label={text(more ? 'lessFields' : 'moreFields')}
        onPress={() => setMore(!more)}
      />
      {more && (
        <>
          <NextAndDue
            text={text}
            dueExample="2026-11-02 09:00"
            fields={fields}
            editable={editable}
            onChange={onChange}
          />
          <FormField
            label={text('fAmount')}
            placeholder="0"
            kind="number"
            unit={t('sh2.common.yuan')}
            error={isAmountWrong(fields) ? t('sh.common.positiveAmount') : undefined}
            value={fields.amount}
            onChangeText={(amount) => onChange({ amount })}
            editable={editable}
          />
        </>
      )}
      <FormFoot
        writes={writes}
        cancel={text('cancelNew')}
        onCancel={onCancel}
        save={text('post')}
        saving={text('busyPost')}
        onSave={onSave}
        disabled={!online || !isComplete(fields)}
      />
    </>
  );
}
