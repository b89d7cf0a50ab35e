import { useEffect, useState } from 'react';
import { useOnline } from '../core/net/connection';
import { Banner } from '../ui/listing/Banner';
import { bookedAfterAll, noteNewForm } from './lostAnswers';

/** Stands in a form for payments: tells when the one before was booked, though its answer was lost. */
export function BookedAfterAll({ action }: { action: string }) {
  const online = useOnline();
  const [text, setText] = useState('');
  useEffect(() => noteNewForm(action), [action]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a connection that is back brings the answer
  useEffect(() => {
    bookedAfterAll(action).then(
      (told) => told && setText(told),
      () => {},
    );
  }, [action, online]);
  return text ? <Banner tone="ok" text={text} /> : null;
}
