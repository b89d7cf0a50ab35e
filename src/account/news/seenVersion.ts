import { createSetting } from '../../core/store/setting';

const seen = createSetting<string | null>({
  key: 'tbk.whatsnew.seen',
  initial: null,
  parse: (stored) => stored,
  format: String,
  onReadFailure: null,
});

/** The version up to which the user has seen all news; null while there is none. Never fails. */
export const loadLastSeenVersion = seen.load;

export const markSeenVersion = (version: string) => seen.set(version);
