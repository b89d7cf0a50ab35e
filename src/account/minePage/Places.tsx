/*
 * Draws a titled group of rows from drawer data; both the drawers and the search results use it. A
 * row's key is also the destination it opens, and it must be unique in the list, as the last row
 * is recognised by it.
 */
import type { Destination } from '../../core/places';
import { useT } from '../../i18n/i18n';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';
import type { DrawerRow } from './drawers';

interface PlacesProps {
  title: string;
  rows: readonly DrawerRow[];
  onOpen: (to: Destination) => void;
}

/** Places of the app that can be opened. */
export function Places({ title, rows, onOpen }: PlacesProps) {
  const t = useT();
  return (
    <RowGroup title={title}>
      {rows.map(({ key, name, sub }) => (
        <MineRow
          key={key}
          name={t(name)}
          sub={sub && t(sub)}
          onPress={() => onOpen(key)}
          last={key === rows.at(-1)?.key}
        />
      ))}
    </RowGroup>
  );
}
