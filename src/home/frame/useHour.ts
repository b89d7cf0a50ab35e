import { useEffect, useState } from 'react';

const LOOK_MS = 60_000;
const hourNow = () => new Date().getHours();

/** The hour of the day; the caller is drawn again when the next one has begun. */
export function useHour(): number {
  const [hour, setHour] = useState(hourNow);
  useEffect(() => {
    const timer = setInterval(() => setHour(hourNow()), LOOK_MS);
    return () => clearInterval(timer);
  }, []);
  return hour;
}
