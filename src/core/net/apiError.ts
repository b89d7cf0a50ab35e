/** What the user reads when a call ran into its time limit. */
export const TIMEOUT_MSG = '等太久了，请再试一次';

/** The code of a file that is larger than the server, or a proxy before it, takes. */
export const TOO_BIG = 413;

/**
 * The one error of server calls. `code` is the server's own code, else the HTTP status; -1 means
 * that no reply came, because there is no connection or because it took too long.
 */
export class ApiError extends Error {
  readonly code: number;
  readonly data: unknown;

  constructor(code: number, message: string, data?: unknown) {
    super(message);
    this.name = 'ApiError';
    this.code = code;
    this.data = data;
  }
}

/** Whether a call failed because the login has ended. */
export const isUnauthorized = (error: unknown) => error instanceof ApiError && error.code === 401;

/** Whether a write that failed may have been carried out all the same: the server didn't refuse it. */
export const maybeDone = (error: unknown) =>
  !(error instanceof ApiError && error.code >= 400 && error.code < 500);

/** What to tell the user of a failure: its own words or, when it has none, the given ones. */
export const messageOf = (error: unknown, otherwise: string) =>
  (error instanceof Error && error.message) || otherwise;
