import { useEffect, useState } from 'react';
import { hourOf } from '../../core/dates';

const LOOK_MS = 60_000;

/** The hour of the day; the caller is drawn again when the next one has begun. */
export function useHour(): number {
  const [hour, setHour] = useState(hourOf);
  useEffect(() => {
    const timer = setInterval(() => setHour(hourOf()), LOOK_MS);
    return () => clearInterval(timer);
  }, []);
  return hour;
}
