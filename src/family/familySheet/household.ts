import type { FamilyInfo } from '../../../contract/people';
import { fetchToday } from '../../ledger/summary';
import { knownFamily } from '../service';

/** The family with what the home summary alone tells of its rules. */
export interface Household extends FamilyInfo {
  /** When pushes wait until morning; null = never, undefined = not known. */
  quiet: { start: string; end: string } | null | undefined;
}

/** Works without a connection, too. */
export async function fetchHousehold(): Promise<Household> {
  const family = await knownFamily();
  return { ...family, quiet: await fetchQuiet().catch(() => undefined) };
}

async function fetchQuiet() {
  const { quiet_start: start, quiet_end: end } = (await fetchToday()).family;
  return start && end ? { start, end } : null;
}
