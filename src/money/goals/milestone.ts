import { useEffect, useState } from 'react';
import type { Goal } from '../../../contract/money';
import { inTurn } from '../../core/store/inTurn';
import { keyValue } from '../../core/store/keyValue';

const KEY = 'tbk.goal.milestone.seen';
const MOST = 50;

/** Notes that a reached goal was greeted, and gives whether it is for the first time on this phone. */
const greet = (id: Goal['id']) =>
  inTurn(KEY, async () => {
    const seen = ((await keyValue.getItem(KEY)) ?? '').split(',').filter(Boolean);
    if (seen.includes(String(id))) return false;
    await keyValue.setItem(KEY, [...seen, id].slice(-MOST).join());
    return true;
  });

/** The first goal that is reached, on the one visit that greets it. */
export function useMilestone(goals: readonly Goal[] | undefined): Goal | undefined {
  const reached = goals?.find(({ done }) => done);
  const id = reached?.id;
  const [greeted, setGreeted] = useState<Goal['id']>();
  useEffect(() => {
    let gone = false;
    if (id === undefined) return;
    // A store that refuses greets nobody.
    greet(id).then(
      (isNew) => isNew && !gone && setGreeted(id),
      () => {},
    );
    return () => {
      gone = true;
    };
  }, [id]);
  return id === greeted ? reached : undefined;
}
