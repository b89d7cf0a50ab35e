import { HelpCard } from '../../answers/HelpCard';
import type { PageName, SheetKey } from '../../core/places';
import type { ParsedHelp } from '../../understand/intent';
import { SHEETS } from '../sheets/registry';
import { useShell } from '../shell/ShellContext';
import type { ShownResult } from './result';

/** What help calls otherwise than the home does, or what has a page beside its sheet. */
const PAGES: Partial<Record<string, PageName>> = {
  'family-settings': 'family',
  family: 'family',
  group: 'group',
  mine: 'mine',
  stats: 'stats',
};

function sheetOf(place: string): SheetKey | null {
  const key = place === 'group-create' ? 'groups' : place;
  return key in SHEETS ? (key as SheetKey) : null;
}

/** How something is done, with the way there. */
export function HelpAnswer({ shown, help }: { shown: ShownResult; help: ParsedHelp }) {
  const { navigation, result, talk, later } = useShell();
  const { go = '', ...steps } = help;
  const page = PAGES[go];
  const sheet = sheetOf(go);

  /** What was told of something to do is in the user's hands from now on. */
  function close() {
    void talk.dropPendingSay(shown.pendingSayId);
    result.close();
  }

  function open() {
    close();
    later(200, () => {
      if (page) navigation.openPage(page);
      else if (sheet) navigation.openSheet(sheet);
    });
  }

  // A newer server may name places that this version doesn't have.
  return <HelpCard help={page || sheet ? help : steps} onGo={open} onClose={close} />;
}
