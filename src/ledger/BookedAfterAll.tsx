import { useEffect, useState } from 'react';
import { Banner } from '../ui/listing/Banner';
import { bookedAfterAll } from './lostAnswers';

/** Stands in a form for payments: tells when the one before was booked, though its answer was lost. */
export function BookedAfterAll({ action }: { action: string }) {
  const [text, setText] = useState('');
  useEffect(() => {
    // Without an answer the payment itself asks again.
    bookedAfterAll(action).then(setText, () => {});
  }, [action]);
  return text ? <Banner tone="ok" text={text} /> : null;
}
