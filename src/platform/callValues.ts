/** A reminder that rings like a phone call. */
export interface IncomingCall {
  /** That of the reminder; it has one call at most. */
  id: number;
  title: string;
  body: string;
  /** When the reminder is due, in ms; 0 when that isn't known. */
  dueAt: number;
}
