import { ApiError } from './apiError';

/** A second tap may come within this time, before anybody could read why the first one was refused. */
const READ_MS = 1000;

let unread: { refusal: ApiError; until: number } | null = null;

/**
 * Sends a change. Where it is refused because somebody else was faster, `onNewer` gets the thing as it is
 * now, to be taken over around what was typed; sent again, the change then holds.
 */
export async function unlessNewer<Written, Thing>(
  change: () => Promise<Written>,
  onNewer: (newer: Thing) => void,
): Promise<Written> {
  if (unread && Date.now() < unread.until) throw unread.refusal;
  try {
    return await change();
  } catch (error) {
    if (error instanceof ApiError && error.code === 409 && error.data) {
      unread = { refusal: error, until: Date.now() + READ_MS };
      onNewer(error.data as Thing);
    }
    throw error;
  }
}
