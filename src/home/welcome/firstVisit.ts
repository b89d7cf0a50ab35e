import { hasSeenContract } from '../../memory/contract/contractSeen';
import type { Shell } from '../shell/shell';
import { hasSeenWelcome } from './welcomeSeen';

/** Shows a newcomer what can be said, and who knows that the agreement with the mascot, until they have read it. */
export async function welcome(shell: Shell) {
  if (await hasSeenWelcome()) await offerContract(shell);
  else shell.store.setState({ welcoming: true });
}

export function endWelcome(shell: Shell) {
  shell.store.setState({ welcoming: false });
  void offerContract(shell);
}

async function offerContract({ store, navigation }: Shell) {
  const seen = await hasSeenContract();
  // Whoever has opened something meanwhile goes on with that.
  if (!seen && !store.getState().openSheet) navigation.showSheet('contract');
}
