import { useState } from 'react';
import type { FamilyMember } from '../../../contract/people';
import type { Reminder } from '../../../contract/reminders';
import { TurningCard } from '../kit/TurningCard';
import { FieldsView } from './FieldsView';
import { GlanceView } from './GlanceView';
import type { ReminderCardInitial } from './reminderForm';
import { SeveralView } from './SeveralView';
import { useReminderCard } from './useReminderCard';

export interface ReminderConfirmCardProps {
  /** Read once: another reminder to confirm is another card. */
  initial: ReminderCardInitial;
  members?: readonly FamilyMember[];
  /** The key of the user action that made the card: under it the reminder is stored once. */
  clientKey?: string;
  /** All that the card was about is stored. */
  onSaved: (reminders: readonly Reminder[]) => void;
  onCancel: () => void;
  onUnauthorized: () => void;
}

/** Shows a reminder before it is set, or several, lets the user change it and stores it. */
export function ReminderConfirmCard(props: ReminderConfirmCardProps) {
  const { members = [], onCancel } = props;
  const card = useReminderCard(props);
  const [editing, setEditing] = useState(false);
  if (card.items.length > 1) {
    return (
      <TurningCard view="several">
        <SeveralView card={card} onCancel={onCancel} />
      </TurningCard>
    );
  }
  return (
    <TurningCard view={editing ? 'fields' : 'glance'} part={card.form.timed}>
      {editing ? (
        <FieldsView card={card} members={members} onBack={() => setEditing(false)} />
      ) : (
        <GlanceView
          card={card}
          members={members}
          onCancel={onCancel}
          onEdit={() => {
            card.change({ timed: true });
            setEditing(true);
          }}
        />
      )}
    </TurningCard>
  );
}
