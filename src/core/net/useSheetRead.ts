import { useLiveRefresh } from './useLiveRefresh';
import { type Reading, useRead } from './useRead';

/** What sheets and pages are told by whoever shows them; they hand it to the hooks for reading and writing. */
export interface SheetHost {
  /** Left out by what is only drawn while it shows. */
  visible?: boolean;
  /** The login has ended. Left out, this is a failure like others, in the server's words. */
  onUnauthorized?: () => void;
  /** Something was written. */
  onChanged?: () => void;
}

interface SheetReadOptions {
  inputs?: string;
  /** The list of the last visit shows until the new one is there. */
  kept?: boolean;
  /** How often it is read again. */
  intervalMs?: number;
}

/** What a sheet or a page reads: anew at each opening, and again and again while it shows. */
export function useSheetRead<T>(
  read: () => Promise<T>,
  { visible = true, onUnauthorized }: SheetHost,
  { intervalMs, ...options }: SheetReadOptions = {},
): Reading<T> {
  const reading = useRead(read, { ...options, wanted: visible, onUnauthorized });
  useLiveRefresh(reading.error ? reading.reload : reading.refresh, { visible, intervalMs });
  return reading;
}
