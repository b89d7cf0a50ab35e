/*
 * Turns a kept sentence into a task form and offers two ways out: confirm it as a task or let it
 * go. The fields live here, while the writes belong to the parent, which gets the finished card
 * through onConfirm. Both buttons and all fields are locked while a write runs.
 */
import { useState } from 'react';
import type { InboxItem, NewCase } from '../../../contract/cases';
import type { FamilyMember } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BigBtn } from '../../ui/kit/BigBtn';
import { FormField } from '../../ui/kit/FormField';
import { NextAndDue } from '../task/NextAndDue';
import { EMPTY_TASK, isComplete, type TaskFields, taskOf } from '../task/taskForm';
import { WhoField } from '../task/WhoField';

interface DecideProps {
  item: InboxItem;
  members: readonly FamilyMember[];
  writes: SheetWrites;
  onConfirm: (card: NewCase) => void;
  onLetGo: () => void;
}

/**
 * Limits both the title cut from the sentence and what can be typed, so the field never starts out
 * longer than it allows.
 */
const LONGEST_TITLE = 120;

/** Makes a thing to do of a sentence, or lets it go. */
export function Decide({ item, members, writes, onConfirm, onLetGo }: DecideProps) {
  const t = useT();
  const text = (name: string) => t(`sh2.inbox.${name}`);
  const online = useOnline();
  // Taken from the item on the first render only; a later change of the item doesn't overwrite
  // what was typed. A sentence of 500 characters starts as a title of its first 120.
  const [fields, setFields] = useState<TaskFields>({
    ...EMPTY_TASK,
    title: item.raw_text.slice(0, LONGEST_TITLE),
  });
  // Both buttons share one busy flag, so this remembers which was pressed and lets only that one
  // spin.
  const [last, setLast] = useState<'confirm' | 'cancel' | null>(null);
  // Merges into the fields of the current render, so a control that changes two fields has to pass
  // both in one call.
  const change = (changes: Partial<TaskFields>) => setFields({ ...fields, ...changes });
  const editable = !writes.busy;
  const buttons = { disabled: !online || writes.busy };
  return (
    <>
      <FormField
        label={text('fTitle')}
        placeholder={text('fTitlePh')}
        value={fields.title}
        onChangeText={(title) => change({ title })}
        maxLength={LONGEST_TITLE}
        editable={editable}
      />
      <NextAndDue
        text={text}
        dueExample="2026-11-08 09:00"
        fields={fields}
        editable={editable}
        onChange={change}
      />
      <WhoField
        label={text('fWho')}
        nobody={text('nobody')}
        members={members}
        value={fields.who}
        disabled={!editable}
        onChange={(who) => change({ who })}
      />
      <BigBtn
        label={text('confirm')}
        loading={writes.busy && last === 'confirm'}
        disabled={buttons.disabled || !isComplete(fields)}
        onPress={() => {
          setLast('confirm');
          onConfirm(taskOf(fields));
        }}
      />
      <BigBtn
        variant="secondary"
        label={text('cancel')}
        loading={writes.busy && last === 'cancel'}
        {...buttons}
        onPress={() => {
          setLast('cancel');
          onLetGo();
        }}
      />
    </>
  );
}
