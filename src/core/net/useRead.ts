import { useEffect, useLayoutEffect, useState } from 'react';
import { isUnauthorized } from './apiError';
import { addShown } from './shown';

interface ReadOptions {
  /** Whatever the answer depends on, as one text: another text forgets the old answer and reads anew. */
  inputs?: string;
  /** Reads each time it turns true, and forgets the answer when it turns false; while it is false, only `reload` reads. */
  wanted?: boolean;
  /**
   * The last answer shows until the next one is there: when it is wanted again, which then goes
   * unnoticed, and when something else is asked.
   */
  kept?: boolean;
  /** Hears of a login that has ended, which then counts as no failure. */
  onUnauthorized?: () => void;
}

export interface Reading<T> {
  /** The last good answer. It stays while it is read again, and when that fails. */
  data?: T;
  /** Why the last read failed, if the user waited for it. */
  error?: Error;
  /** The user waits for an answer. */
  loading: boolean;
  /** Reads again while the user waits: for another try. The same function for the life of the screen. */
  reload: () => Promise<void>;
  /** Reads again unnoticed: when it fails, everything stays as it is. The same function, too. */
  refresh: () => Promise<void>;
  /** Changes the answer that shows, until the next one comes. */
  change: (update: (data: T) => T) => void;
}

type Answer<T> = Pick<Reading<T>, 'data' | 'error' | 'loading'> & { inputs: string };

/**
 * What a screen reads from the server, and reads again when something was written anywhere. Only the
 * answer to its newest read counts, and none that comes after the screen has closed.
 */
export function useRead<T>(
  read: () => Promise<T>,
  { inputs = '', wanted = true, kept = false, onUnauthorized }: ReadOptions = {},
): Reading<T> {
  const [answer, setAnswer] = useState<Answer<T>>({ inputs, loading: wanted });
  const [reader] = useState(() => createReader<T>(setAnswer));
  useLayoutEffect(() => reader.ask({ read, inputs, kept, onUnauthorized }));

  useEffect(() => {
    if (!wanted) return reader.drop;
    const ended = addShown(reader.refresh);
    void reader.open();
    return () => {
      ended();
      reader.drop();
      if (!kept) setAnswer({ inputs, loading: true });
    };
  }, [wanted, inputs, kept, reader]);

  const { reload, refresh, change } = reader;
  const { data, error, loading } =
    answer.inputs === inputs
      ? answer
      : { data: kept ? answer.data : undefined, error: undefined, loading: wanted };
  return { data, error, loading, reload, refresh, change };
}

interface Question<T> {
  read: () => Promise<T>;
  inputs: string;
  kept: boolean;
  onUnauthorized: (() => void) | undefined;
}

/** Reads and hands the answers to `show`. */
function createReader<T>(show: (next: (now: Answer<T>) => Answer<T>) => void) {
  let question: Question<T>;
  let newest = 0;
  /** The user waits for the newest read, whatever has begun it. */
  let awaited = false;
  /** What the last good answer was about, unless the user has waited in vain since. */
  let answered: string | undefined;

  /** Shows what came of a read, with the last good answer where it brought none. */
  function tell(inputs: string, news: Partial<Answer<T>>) {
    show((now) => ({
      data: question.kept || now.inputs === inputs ? now.data : undefined,
      loading: false,
      ...news,
      inputs,
    }));
  }

  async function load(noticed: boolean) {
    newest += 1;
    const turn = newest;
    const { read, inputs } = question;
    if (noticed && !awaited) {
      awaited = true;
      tell(inputs, { loading: true });
    }
    try {
      const data = await read();
      if (turn !== newest) return;
      awaited = false;
      answered = inputs;
      tell(inputs, { data });
    } catch (error) {
      if (turn !== newest) return;
      const { onUnauthorized } = question;
      const ended = onUnauthorized && isUnauthorized(error);
      if (awaited) tell(inputs, ended ? {} : { error: error as Error });
      awaited = false;
      if (ended) onUnauthorized();
    }
  }

  return {
    ask(next: Question<T>) {
      question = next;
    },
    /** Reads for a screen that shows, unnoticed where it still has its answer. */
    open() {
      const known = question.kept && question.inputs === answered;
      if (known) tell(question.inputs, {});
      return load(!known);
    },
    reload: () => load(true),
    refresh: () => load(false),
    change(update: (data: T) => T) {
      show((now) => (now.data === undefined ? now : { ...now, data: update(now.data) }));
    },
    /** Nobody waits for the answers that are still on their way. */
    drop() {
      newest += 1;
      if (awaited) answered = undefined;
      awaited = false;
    },
  };
}
