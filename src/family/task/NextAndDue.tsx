import { FormField } from '../../ui/kit/FormField';
import { isDueWrong, type TaskFields } from './taskForm';

interface NextAndDueProps {
  /** The words of the form around it. */
  text: (name: string) => string;
  dueExample: string;
  fields: TaskFields;
  editable: boolean;
  onChange: (changes: Partial<TaskFields>) => void;
}

/** What to do first for a thing, and by when it has to be done. */
export const NextAndDue = ({ text, dueExample, fields, editable, onChange }: NextAndDueProps) => (
  <>
    <FormField
      label={text('fNext')}
      placeholder={text('fNextPh')}
      value={fields.next}
      onChangeText={(next) => onChange({ next })}
      maxLength={60}
      editable={editable}
    />
    <FormField
      label={text('fDue')}
      placeholder={dueExample}
      hint={text('fDueHint')}
      error={isDueWrong(fields) ? text('fDueErr') : undefined}
      value={fields.due}
      onChangeText={(due) => onChange({ due })}
      editable={editable}
    />
  </>
);
