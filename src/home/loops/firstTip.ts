import { keyValue } from '../../core/store/keyValue';
import type { Shell } from '../shell/shell';

const SHOWN = 'tbk.firstTipShown';
const TIP_MS = 6_000;

/** Points out the other mode of the home, once on each phone. */
export async function showFirstTip({ store, later }: Shell): Promise<void> {
  if (await keyValue.getItem(SHOWN)) return;
  store.setState({ firstTip: true });
  later(TIP_MS, () => store.setState({ firstTip: false }));
  await keyValue.setItem(SHOWN, '1');
}
