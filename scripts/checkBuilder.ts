/** Ends an installation that looks well and couldn't build the app. */
import { requireBuilder } from '../server/builder.ts';

try {
  requireBuilder();
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
