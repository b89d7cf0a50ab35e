/*
 * Shows the backup page and decides which of its faces is seen: a recovery code to write down, the
 * list with its status, or a card saying why there are no backups. fetchState reads everything the
 * list needs in one go, and useBackup holds the running backup and the code on show. Questions go
 * through a single state, `asking`, from which the paper over the sheet is built. After a code has
 * been dealt with, the state is read again so that the cards agree with what was noted.
 */
import { useState } from 'react';
import { Linking, Text } from 'react-native';
import type { BackupInfo } from '../../../contract/data';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { SERVER_ADDRESS } from '../../platform/serverAddress';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper, type PaperQuestion } from '../../ui/listing/AskPaper';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { hasBackupCrypto } from '../backup/codec';
import { getRecoveryCode, isWritten, noteWritten } from '../backup/codeStore';
import { settleNewCode } from '../backup/newCode';
import { deleteBackup, fetchConfig, fetchMine } from '../backup/service';
import { BackupList, nameOf } from './BackupList';
import { CodeCard } from './CodeCard';
import { CodeState } from './CodeState';
import { StatusCard } from './StatusCard';
import { styles } from './styles';
import { useBackup } from './useBackup';

interface BackupSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Left out where there is no export to open; the closed card then has no button.
   */
  onOpenExport?: () => void;
}

/** Backups that are sealed on this device, so that only a recovery code opens them. */
export function BackupSheet(props: BackupSheetProps) {
  // Called here and not in Backups, which goes away when the sheet is hidden: a running backup and
  // its progress thus outlast the closing of the sheet.
  const backup = useBackup();
  return props.visible && <Backups {...props} backup={backup} />;
}

async function fetchState() {
  // Has to come first: a backup left over from a failed change of code is dealt with here, and if
  // that fails the whole read fails, so such a backup is never listed as a good one.
  await settleNewCode();
  const config = await fetchConfig();
  const backups = config.enabled ? await fetchMine() : [];
  const code = await getRecoveryCode();
  // With no code on this phone nothing can count as written, so isWritten is asked only about a
  // real code.
  return { config, backups, code, written: code !== null && (await isWritten(code)) };
}

function Backups({
  backup,
  onClose,
  onOpenExport,
}: BackupSheetProps & { backup: ReturnType<typeof useBackup> }) {
  const t = useT();
  const online = useOnline();
  const canSeal = hasBackupCrypto();
  // Without cryptography nothing is read, as the page shows only the Unable card then.
  const state = useRead(fetchState, { wanted: canSeal });
  const writes = useSheetWrites({});
  // A backup means the question of deleting it, 'newCode' the question of changing the code, and
  // null no question.
  const [asking, setAsking] = useState<BackupInfo | 'newCode' | null>(null);
  const { run, start, shown, setShown } = backup;

  async function finish() {
    // Noted before the refresh below, which would otherwise still read the code as unwritten. A
    // code that was only looked at again has been noted already.
    if (shown?.isNew) await noteWritten(shown.code);
    setShown(null);
    void state.refresh();
  }

  function close() {
    // A code that this phone can't keep would be lost, and the backup with it.
    if (shown?.isNew && !shown.isKept) return;
    // Clears the code, so that the sheet doesn't open with it next time.
    setShown(null);
    onClose();
  }

  function ask(about: BackupInfo | 'newCode') {
    // An error from an earlier question would otherwise show under the new one.
    writes.setError('');
    setAsking(about);
  }

  const question: PaperQuestion | null =
    asking === 'newCode'
      ? {
          title: t('ms.bk.codeNewAskTitle'),
          body: t('ms.bk.codeNewAskBody'),
          cancel: t('ms.bk.cancel'),
          save: t('ms.bk.codeNewConfirm'),
          onSave() {
            // The question closes before the backup starts, because the status card shows how that
            // goes.
            setAsking(null);
            void start(true);
          },
        }
      : asking && {
          title: t('ms.bk.deleteAskTitle'),
          body: `${nameOf(asking)}\n${t('ms.bk.deleteAskBody')}`,
          cancel: t('ms.bk.cancel'),
          save: t('ms.bk.deleteConfirm'),
          saving: t('ms.bk.deleteBusy'),
          // The question stays open while the deletion runs.
          onSave: () =>
            void writes.save(
              async () => {
                await deleteBackup(asking.id);
                // Reached only if the deletion went through; after a failure the question stays,
                // with its error, and can be answered again.
                setAsking(null);
              },
              undefined,
              t('ms.bk.deleteFail'),
            ),
        };

  // A code on show comes before all else, even before the check for cryptography, as it may be the
  // user's one chance to write it down.
  return (
    <Sheet
      visible
      title={t('ms.bk.title')}
      subtitle={t('ms.bk.subtitle')}
      onBack
      onClose={close}
      overlay={<AskPaper question={question} writes={writes} onCancel={() => setAsking(null)} />}
    >
      {shown ? (
        <CodeCard shown={shown} onDone={finish} />
      ) : canSeal ? (
        <Listing list={state} offline={t('ms.bk.offline')} failed={t('ms.bk.loadFailed')}>
          {({ config, backups, code, written }) => {
            if (!config.enabled) return <Closed onOpenExport={onOpenExport} />;
            // With a maxLive of 3, three backups are full: the code can't be renewed either, since
            // that makes a backup too. The one offered for making room is the last of the list,
            // which is the oldest as long as the server sends the newest first.
            const isFull = backups.length >= config.maxLive;
            return (
              <>
                <StatusCard
                  config={config}
                  backups={backups}
                  backup={backup}
                  onMakeRoom={() => ask(backups.at(-1) as BackupInfo)}
                />
                <CodeState
                  code={code}
                  written={written}
                  canRenew={!run && !isFull && online}
                  onLook={(known) => setShown({ code: known, isNew: !written, isKept: true })}
                  onRenew={() => ask('newCode')}
                />
                <BackupList backups={backups} disabled={run !== null} onDelete={ask} />
                <Text style={textStyles.foot}>{t('ms.bk.foot')}</Text>
              </>
            );
          }}
        </Listing>
      ) : (
        <Unable />
      )}
    </Sheet>
  );
}

/** This page, or this build of the app, may not use cryptography. */
function Unable() {
  // With a server address the card offers a newer app to download; without one it only says that
  // the page needs HTTPS.
  const t = useT();
  const page = `${SERVER_ADDRESS}/download/tbk-android.apk`;
  return (
    <Card style={styles.card}>
      <Text style={styles.text}>{t(SERVER_ADDRESS ? 'ms.bk.oldBody' : 'ms.bk.needsHttps')}</Text>
      {SERVER_ADDRESS !== '' && (
        <Button
          block
          size="lg"
          label={t('ms.bk.goUpdate')}
          onPress={() => void Linking.openURL(page).catch(() => {})}
        />
      )}
    </Card>
  );
}

function Closed({ onOpenExport }: Pick<BackupSheetProps, 'onOpenExport'>) {
  // The server has backups switched off, so the export is offered in their place if the parent can
  // open it.
  const t = useT();
  return (
    <Card style={styles.card}>
      <Text style={styles.title}>{t('ms.bk.closedTitle')}</Text>
      <Text style={styles.text}>{t('ms.bk.closedBody')}</Text>
      {onOpenExport && (
        <Button block size="lg" label={t('ms.bk.goExport')} onPress={onOpenExport} />
      )}
    </Card>
  );
}
