import type { Database } from './db/database.ts';
import type { Secrets } from './secrets.ts';
import type { Settings } from './settings.ts';

/** What the areas' functions work with. */
export interface Services {
  db: Database;
  settings: Settings;
  secrets: Secrets;
}
