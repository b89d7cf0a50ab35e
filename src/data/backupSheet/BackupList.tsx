/*
 * Renders the server's backups as rows with name, expiry and, where there is a manifest, its
 * counts. Each row carries its own delete action, which only reports the backup to the parent:
 * asking and deleting happen there. nameOf is exported so that the parent's question can call a
 * backup by the same name as its row.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { BackupInfo } from '../../../contract/data';
import { fill, t as text, useT } from '../../i18n/i18n';
import { DangerAction } from '../../ui/kit/DangerAction';
import { Figures } from '../../ui/listing/Figures';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { styles } from './styles';

/**
 * Month and day are cut out of the text by position, without parsing a date or shifting a time
 * zone: "2026-03-01 09:05:00" gives "03-01". It relies on a four-digit year at the start.
 */
export const dayOf = ({ created_at }: BackupInfo) => created_at.slice(5, 10);

/** When it was made, its size and its kind. */
export const nameOf = (backup: BackupInfo) =>
  fill(text('ms.bk.rowMain'), {
    d: backup.created_at.slice(5, 16),
    size: (Number(backup.bytes) / 1_048_576).toFixed(1),
    mode: text(backup.mode === 'e2e' ? 'ms.bk.modeE2e' : 'ms.bk.modeManaged'),
  });

/**
 * The rows keep the order in which the backups are passed, as nothing here sorts them.
 */
interface BackupListProps {
  backups: readonly BackupInfo[];
  /**
   * Set by the sheet while a backup runs, so that nothing is deleted in the meantime.
   */
  disabled: boolean;
  onDelete: (backup: BackupInfo) => void;
}

/** The backups that the server keeps, newest first. */
export function BackupList({ backups, disabled, onDelete }: BackupListProps) {
  const t = useT();
  return (
    <Card style={styles.card}>
      <Text style={styles.title}>{t('ms.bk.listTitle')}</Text>
      {backups.length === 0 && <Text style={styles.text}>{t('ms.bk.listEmpty')}</Text>}
      {backups.map((backup) => {
        const { id, expires_at, manifest } = backup;
        // The zeros stand in for single counts that a manifest lacks. With no manifest at all the
        // counts are left out of the row, rather than shown as zeros.
        const counts = { r: manifest?.records ?? 0, p: manifest?.photos ?? 0 };
        return (
          <View key={id} style={own.row}>
            <View style={own.texts}>
              <Figures style={own.name} text={nameOf(backup)} />
              <Figures
                style={styles.text}
                text={
                  fill(t('ms.bk.rowSub'), { exp: expires_at.slice(0, 10) }) +
                  (manifest ? fill(t('ms.bk.manifest'), counts) : '')
                }
              />
            </View>
            <DangerAction
              label={t('ms.bk.delete')}
              confirmText={nameOf(backup)}
              disabled={disabled}
              onPress={() => onDelete(backup)}
              style={own.delete}
            />
          </View>
        );
      })}
    </Card>
  );
}

const own = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    paddingTop: t.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  delete: { paddingRight: 0 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: t.font.md, lineHeight: 20, color: t.text },
}));
