/*
 * Lists what else can be done with one reminder, and puts a question in place of the list once
 * deleting is chosen. It saves nothing itself: the choices call back to the owner, who closes the
 * menu when the write has succeeded. Both views work with the same `writes`, and so with one lock
 * and one error.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Banner } from '../../ui/listing/Banner';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { amountOf } from '../amountOf';

interface MenuProps {
  reminder: Reminder;
  writes: SheetWrites;
  /**
   * Offered only while there is an amount and nothing is recorded, which keeps the same money from
   * being entered twice.
   */
  onRecord: () => void;
  /** Moves it to so long after now. */
  onMove: (by: 'hour' | 'day') => void;
  onDelete: () => void;
}

/** What else can be done with an open reminder, and the question whether it shall go. */
export function Menu({ reminder, writes, onRecord, onMove, onDelete }: MenuProps) {
  const t = useT();
  // Starts as false with each mount, so a menu opened anew shows the choices first.
  const [deleting, setDeleting] = useState(false);
  const { busy, error, setError } = writes;

  if (deleting) {
    // Only cancelling leads back from here. After a failed delete the question stays, and the user
    // can try again.
    return (
      <>
        <Text style={textStyles.text}>
          {fill(t('pg.add.deleteAsk'), { title: reminder.title })}
        </Text>
        <Text style={textStyles.text}>{t('pg.add.deleteBody')}</Text>
        <FormFoot
          danger
          writes={writes}
          cancel={t('pg.add.cancel')}
          onCancel={() => setDeleting(false)}
          save={t('pg.add.deleteConfirm')}
          saving={t('sh2.asset.deleting')}
          onSave={onDelete}
        />
      </>
    );
  }
  return (
    <>
      {error ? <Banner tone="danger" text={error} /> : null}
      {amountOf(reminder) !== null && !reminder.recorded && (
        <ChoiceRow label={t('pg.add.moreRecord')} disabled={busy} onPress={onRecord} />
      )}
      <ChoiceRow label={t('pg.add.moreSnooze')} disabled={busy} onPress={() => onMove('hour')} />
      <ChoiceRow label={t('pg.add.moreTomorrow')} disabled={busy} onPress={() => onMove('day')} />
      <ChoiceRow
        danger
        label={t('pg.add.moreDelete')}
        disabled={busy}
        onPress={() => {
          // An error left by a failed move would otherwise turn up with the question, as if
          // deleting had failed.
          setError('');
          // For another member's there is a question of its own.
          if (reminder.whose) onDelete();
          else setDeleting(true);
        }}
      />
      {reminder.recur_rule && <Text style={textStyles.foot}>{t('pg.add.moreFoot')}</Text>}
    </>
  );
}
