import { PagePeekCard } from '../../answers/peek/PagePeekCard';
import type { NavEntry } from '../../understand/navEntries';
import { useShell } from '../shell/ShellContext';

/** What is to be found in a place, instead of going there. */
export function PeekAnswer({ entry }: { entry: NavEntry }) {
  const { navigation, result, later, onUnauthorized } = useShell();

  function open() {
    result.close();
    later(200, () => navigation.openTarget(entry.target));
  }

  return (
    <PagePeekCard
      entry={entry}
      onOpen={open}
      onClose={result.close}
      onUnauthorized={onUnauthorized}
    />
  );
}
