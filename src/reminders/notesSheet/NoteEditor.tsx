/*
 * Edits a draft that the parent holds: what is typed goes up through onChange and comes back as a
 * new draft. The body is looked through at each render for something that sounds like a task, and
 * if the user agrees, the suggestion goes up through onRemind. Saving, cancelling and deleting are
 * left to the parent too, and its writes object locks the fields while one of them runs.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { DangerAction } from '../../ui/kit/DangerAction';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { AskBox } from '../AskBox';
import { LONGEST_TITLE } from '../notes';
import type { Draft } from './draft';
import { type Suggestion, suggestReminder } from './suggestReminder';

interface NoteEditorProps {
  draft: Draft;
  writes: SheetWrites;
  /**
   * Carries only the field that changed; whoever holds the draft has to merge it and keep the
   * rest.
   */
  onChange: (changes: Partial<Draft>) => void;
  onSave: () => void;
  onCancel: () => void;
  onDelete: () => void;
  /** The user wants a reminder of what the note says. */
  onRemind: (suggestion: Suggestion) => void;
}

/**
 * Spaces and line breaks use up this limit, while the count shown under the field leaves them out:
 * "a b" reads as 2 but takes 3.
 */
const LONGEST_BODY = 20_000;

/** Writes a note; what sounds like a task can become a reminder. */
export function NoteEditor(props: NoteEditorProps) {
  const { draft, writes, onChange, onRemind } = props;
  const t = useT();
  const online = useOnline();
  // The body for which the user turned the offer down, kept whole. After any edit the texts differ
  // and the offer may come back; restoring the very same text hides it again. It lasts only as
  // long as this editor is mounted.
  const [waved, wave] = useState<string | null>(null);
  // A null id means a note that isn't stored yet: the heading says so, and there is nothing to
  // delete.
  const { id, title, body } = draft;
  const suggestion = body === waved ? null : suggestReminder(body);
  const editable = !writes.busy;

  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {t(id === null ? 'ms.note.new' : 'ms.note.editTitle')}
      </Text>
      <FormField
        accessibilityLabel={t('ms.note.titlePh')}
        placeholder={t('ms.note.titlePh')}
        value={title}
        onChangeText={(text) => onChange({ title: text })}
        maxLength={LONGEST_TITLE}
        editable={editable}
      />
      <FormField
        multiline
        accessibilityLabel={t('ms.note.bodyPh')}
        placeholder={t('ms.note.bodyPh')}
        value={body}
        onChangeText={(text) => onChange({ body: text })}
        maxLength={LONGEST_BODY}
        editable={editable}
        inputStyle={styles.body}
        hint={fill(t('ms.note.count'), { n: body.replace(/\s/g, '').length })}
      />
      {suggestion && (
        <AskBox
          question={t('ms.note.taskHint')}
          yes={{
            label: t('ms.note.taskMake'),
            onPress: () => onRemind(suggestion),
            disabled: !online,
          }}
          no={{ label: t('ms.note.taskSkip'), onPress: () => wave(body) }}
          busy={writes.busy}
        >
          <Text style={textStyles.text}>{t('ms.note.taskPrivacy')}</Text>
        </AskBox>
      )}
      <FormFoot
        writes={writes}
        cancel={t('ms.note.cancel')}
        onCancel={props.onCancel}
        save={t('ms.note.save')}
        saving={t('ms.note.saving')}
        onSave={props.onSave}
        disabled={!online}
      />
      {id !== null && (
        <>
          <Text style={textStyles.foot}>{t('ms.note.delKeep')}</Text>
          <DangerAction
            label={t('ms.note.delete')}
            disabled={writes.busy || !online}
            onPress={props.onDelete}
          />
        </>
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  heading: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  body: { minHeight: 220, lineHeight: 23 },
}));
