import { useEffect, useEffectEvent } from 'react';
import type { ParsedHelp } from '../../../contract/intent';
import type { LedgerRecord } from '../../../contract/ledger';
import { findEntry } from '../../answers/correct/findEntry';
import { HelpCard } from '../../answers/HelpCard';
import { useRead } from '../../core/net/useRead';
import type { PageName, SheetKey } from '../../core/places';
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
  const { navigation, result, talk, later, onUnauthorized } = useShell();
  const { go = '', ...steps } = help;
  const page = PAGES[go];
  const sheet = sheetOf(go);
  const { correct } = shown.result;
  const { data: entry, reload } = useRead(async () => correct && findEntry(correct), {
    wanted: false,
    onUnauthorized,
  });
  useEffect(() => void reload(), [reload]);
  // Where it is voided needs no words.
  const leave = useEffectEvent(open);
  useEffect(() => {
    if (entry) leave();
  }, [entry]);

  /** What was told of something to do is in the user's hands from now on. */
  function close() {
    void talk.dropPendingSay(shown.pendingSayId);
    result.close();
  }

  function open() {
    if (help.asks && talk.openForm(help, shown.pendingSayId)) return;
    close();
    later(200, () => {
      if (page) navigation.openPage(page);
      else if (entry) showEntry(entry);
      else if (sheet === 'reports') {
        navigation.showSheet(sheet, { initialMonth: help.told?.hint ?? undefined });
      } else if (sheet) navigation.openSheet(sheet);
    });
  }

  /** The entry that was meant, before the few of its kind on its day. */
  function showEntry(entry: LedgerRecord) {
    const { record_date: start, category_id: categoryId } = entry;
    navigation.showSheet('records', { initialQuery: { start, categoryId, entry } });
  }

  // A newer server may name places that this version doesn't have.
  return <HelpCard help={page || sheet ? help : steps} onGo={open} onClose={close} />;
}
