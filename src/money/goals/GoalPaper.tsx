/*
 * Shows the figures of a goal and below them either its actions or a question that confirms one of
 * them. Taking a reached goal and dropping one both go through asked: the first press only sets
 * it, and the confirm button passes it to onLeave. Editing goes straight to onEdit. Nothing is
 * stored here; the caller runs the write, and its state comes back as writes.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Goal } from '../../../contract/money';
import { money } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { DangerAction } from '../../ui/kit/DangerAction';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { StitchBar } from '../../ui/kit/StitchBar';
import { Tag } from '../../ui/kit/Tag';
import { Banner } from '../../ui/listing/Banner';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { dueText, isOver, remainText, savedText, statusText } from './goalText';

interface GoalPaperProps {
  goal: Goal;
  /**
   * busy disables the actions. error is shown in a banner while no question is open; with one
   * open, writes goes to FormFoot instead.
   */
  writes: SheetWrites;
  onEdit: () => void;
  /** The goal leaves the list: it was reached, or given up. */
  onLeave: (how: 'done' | 'dropped') => void;
}

/** One goal in full, and what can be done about it. */
export function GoalPaper({ goal, writes, onEdit, onLeave }: GoalPaperProps) {
  const t = useT();
  // null shows the actions, 'done' or 'dropped' the matching question, and cancelling sets it back
  // to null. A failed write leaves it as it is, so the question stays open. GoalSheet keys the
  // paper by goal id, so a question doesn't carry over to another goal.
  const [asked, ask] = useState<'done' | 'dropped' | null>(null);
  // done decides whether the button for taking the goal is offered; editing and dropping are
  // offered either way.
  const { title, savedAmount, targetAmount, percent, done, note } = goal;
  const due = dueText(goal);
  // Built as a list so that the last row can be told by its index: without day and note there are
  // two rows, and the remaining sum is the last. k is also the React key, so the labels have to
  // differ.
  const facts = [
    { k: t('sh.goal.target'), v: money(targetAmount) },
    {
      k: t('sh.goal.remainLabel'),
      v: remainText(goal),
      vColor: isOver(goal) ? tokens.expense : undefined,
    },
    ...(due ? [{ k: t('sh.goal.fieldDue'), v: due }] : []),
    ...(note ? [{ k: t('sh.goal.fieldNote'), v: note }] : []),
  ];

  return (
    <>
      <View style={styles.head}>
        <Text style={styles.saved}>{money(savedAmount)}</Text>
        <Tag text={statusText(goal)} tone={done ? 'hot' : 'plain'} />
      </View>
      <StitchBar
        track
        mode="length"
        height={6}
        value={percent}
        tone={done ? 'expense' : 'primary'}
      />
      <Text style={textStyles.text}>{`${savedText(goal)}  ·  ${percent}%`}</Text>
      <Pocket stitch={false}>
        {facts.map((fact, index) => (
          <DetailField key={fact.k} {...fact} last={index === facts.length - 1} />
        ))}
      </Pocket>
      {asked ? (
        <>
          <Text style={textStyles.text}>
            {asked === 'done' ? fill(t('sh.goal.takeAsk'), { t: title }) : t('sh.goal.dropAsk')}
          </Text>
          <FormFoot
            danger={asked === 'dropped'}
            writes={writes}
            cancel={t('sh.goal.thinkAgain')}
            onCancel={() => ask(null)}
            save={t(asked === 'done' ? 'sh.goal.takeConfirm' : 'sh.goal.dropConfirm')}
            onSave={() => onLeave(asked)}
          />
        </>
      ) : (
        <>
          {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
          {done && (
            <Button
              block
              size="lg"
              label={t('sh.goal.takeIt')}
              disabled={writes.busy}
              onPress={() => ask('done')}
            />
          )}
          <Button
            block
            size="lg"
            variant="secondary"
            label={t('sh.goal.editIt')}
            disabled={writes.busy}
            onPress={onEdit}
          />
          <DangerAction
            label={t('sh.goal.drop')}
            disabled={writes.busy}
            onPress={() => ask('dropped')}
          />
          <Text style={textStyles.foot}>{t('sh.goal.doneHint')}</Text>
        </>
      )}
    </>
  );
}

/**
 * Wrapping lets the tag move below a sum that is too wide to share the line.
 */
const styles = themedStyles((t) => ({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  saved: { fontFamily: t.font.display, fontSize: 34, lineHeight: 42, color: t.text },
}));
