import { useEffect, useEffectEvent, useState } from 'react';
import { ApiError } from '../../core/net/apiError';

interface CardReadOptions {
  /** Whatever the answer depends on, as one text: when it changes, the card reads again. */
  inputs?: string;
  /** Hears of a login that has ended, which then counts as no failure. */
  onUnauthorized?: () => void;
}

interface CardRead<T> {
  /** Missing until it has come. */
  data?: T;
  error?: Error;
}

export const hasEnded = ({ data, error }: CardRead<unknown>) => data !== undefined || !!error;

/** Reads something when the card shows. An answer that comes after the card closed, or to old inputs, is dropped. */
export function useCardRead<T>(
  read: () => Promise<T>,
  { inputs = '', onUnauthorized }: CardReadOptions = {},
): CardRead<T> {
  const [answer, setAnswer] = useState<CardRead<T> & { inputs: string }>({ inputs });
  const start = useEffectEvent(read);
  const fail = useEffectEvent((error: Error) => {
    if (onUnauthorized && error instanceof ApiError && error.code === 401) onUnauthorized();
    else setAnswer({ inputs, error });
  });

  useEffect(() => {
    let wanted = true;
    start().then(
      (data) => wanted && setAnswer({ inputs, data }),
      (error) => wanted && fail(error),
    );
    return () => {
      wanted = false;
    };
  }, [inputs]);

  return answer.inputs === inputs ? answer : {};
}
