/**
 * A request that is turned down. `status` is also the reply's code unless `code` says otherwise,
 * and the message is one finished sentence that the app shows as it stands.
 */
export class Refusal extends Error {
  readonly status: number;
  readonly code: number;
  readonly data: unknown;

  constructor(status: number, message: string, data: unknown = null, code = status) {
    super(message);
    this.status = status;
    this.code = code;
    this.data = data;
  }
}
