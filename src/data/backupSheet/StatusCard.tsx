/*
 * Draws the card that tells how the backups stand and starts the next one. The list and its limit
 * come in as props, while the run, its error and the skipped photos come from the `useBackup`
 * result that the caller passes in, so the card holds no state of its own. `start(false)` asks for
 * no new recovery code.
 */
import { Text } from 'react-native';
import type { BackupConfig, BackupInfo } from '../../../contract/data';
import { useOnline } from '../../core/net/connection';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Banner } from '../../ui/listing/Banner';
import { Figures } from '../../ui/listing/Figures';
import { Card } from '../../ui/page/Card';
import { dayOf } from './BackupList';
import { Progress } from './Progress';
import { styles } from './styles';
import type { useBackup } from './useBackup';

interface StatusCardProps {
  config: BackupConfig;
  backups: readonly BackupInfo[];
  backup: ReturnType<typeof useBackup>;
  /** An old backup has to go before there can be a new one. */
  onMakeRoom: () => void;
}

/** When the last backup was made, and the button for the next. */
export function StatusCard({ config, backups, backup, onMakeRoom }: StatusCardProps) {
  const t = useT();
  const online = useOnline();
  const { run, error, skipped, start } = backup;
  // An empty list gives undefined here. The date shown is the newest one provided that the caller
  // puts the newest backup first.
  const [latest] = backups;
  // With `>=` a list that has outgrown a lowered limit is full as well: 4 backups of 3 still block
  // the button.
  const isFull = backups.length >= config.maxLive;
  const values = { n: backups.length, m: config.maxLive, d: latest ? dayOf(latest) : '' };
  // Fullness is asked first, because a full list usually has a latest backup too and would
  // otherwise show the plain status.
  const status = isFull ? 'ms.bk.statusFull' : latest ? 'ms.bk.statusLast' : 'ms.bk.statusNever';
  return (
    <Card style={styles.card}>
      <Text style={[styles.title, isFull && styles.warning]}>{fill(t(status), values)}</Text>
      <Figures
        style={styles.text}
        text={fill(t('ms.bk.retention'), { days: config.keepDays, max: config.maxLive })}
      />
      <Button
        block
        size="lg"
        label={t(run ? 'ms.bk.backingUp' : 'ms.bk.backupNow')}
        loading={run !== null}
        disabled={isFull || !online}
        onPress={() => void start(false)}
      />
      {isFull && !run && (
        <Button
          variant="ghost"
          flush="left"
          label={fill(t('ms.bk.fullHint'), values)}
          onPress={onMakeRoom}
        />
      )}
      {run && <Progress {...run} />}
      {error !== '' && <Banner tone="danger" text={error} />}
      {skipped > 0 && <Banner tone="warn" text={fill(t('ms.bk.skipped'), { n: skipped })} />}
    </Card>
  );
}
