import type { CaseCard } from '../../../contract/cases';
import { fill, useT } from '../../i18n/i18n';
import { StateLine } from '../task/StateLine';
import { dueDay, isClosed, stateOf } from './caseText';

/** Where a thing to do stands, and by when it has to be done. */
export function CaseState({ card }: { card: CaseCard }) {
  const t = useT();
  return (
    <StateLine
      state={t(stateOf(card))}
      waits={!isClosed(card)}
      when={card.due_at ? fill(t('sh2.case.dueLine'), { d: dueDay(card) }) : ''}
    />
  );
}
