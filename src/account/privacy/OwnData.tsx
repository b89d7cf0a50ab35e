/*
 * Lists the sheets that deal with the user's own data and passes the pressed row's key to the
 * host; the backup row also tells the day of the last backup.
 */
import { useRead } from '../../core/net/useRead';
import type { SheetKey } from '../../core/places';
import { fetchMine } from '../../data/backup/service';
import { fill, useT } from '../../i18n/i18n';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';

interface OwnDataProps {
  onOpenSheet: (key: SheetKey) => void;
}

/** The ways to take the data along, keep it safe and see what the mascot keeps. */
export function OwnData({ onOpenSheet }: OwnDataProps) {
  const t = useT();
  const backups = useRead(fetchMine);

  function lastBackup() {
    // Comes first, so a failed read isn't told as never having backed up.
    if (backups.error) return t('pg.priv.backupUnknown');
    // Takes the first entry, so the list has to come newest first.
    const last = backups.data?.[0];
    if (!last) return t('pg.priv.backupNever');
    // '2026-11-14 10:02:00' gives '11-14'; a date of another form gives an empty day.
    const [, day = ''] = /^\d{4}-(\d\d-\d\d)/.exec(last.created_at) ?? [];
    return fill(t('pg.priv.backupLast'), { d: day });
  }

  // The const assertion keeps the keys literal, as onOpenSheet needs them.
  const rows = [
    { key: 'export', name: t('pg.priv.export'), sub: t('pg.priv.exportSub') },
    { key: 'backup', name: t('pg.priv.backup'), value: lastBackup() },
    { key: 'pmem', name: t('pg.priv.mem'), sub: t('pg.priv.memSub') },
  ] as const;
  return (
    <RowGroup title={t('pg.priv.groupLedger')}>
      {rows.map(({ key, ...row }) => (
        <MineRow
          key={key}
          {...row}
          onPress={() => onOpenSheet(key)}
          last={key === rows.at(-1)?.key}
        />
      ))}
    </RowGroup>
  );
}
