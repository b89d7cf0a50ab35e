/*
 * Asks before it exports, fetches the ledger as CSV, hands it to the platform to save and then
 * shows the file's name and rough size. A press on the button only opens the question; its
 * confirmation calls run, which does the work inside write. Failures end up in note, whose line
 * offers run again without asking. While offline both export buttons are disabled, and where the
 * platform can't save text files a hint takes the place of the main one.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { ApiError } from '../../core/net/apiError';
import { isOnline, useOnline } from '../../core/net/connection';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useWrites } from '../../core/net/useWrites';
import { fill, useT } from '../../i18n/i18n';
import { canSaveTextFile, saveTextToDownloads } from '../../platform/fileSave';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { Banner } from '../../ui/listing/Banner';
import { SecureNote } from '../../ui/listing/SecureNote';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchLedgerCsv } from './ledgerCsv';

interface ExportSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** Saves the whole ledger as a file for spreadsheets. */
export const ExportSheet = (props: ExportSheetProps) => props.visible && <Export {...props} />;

/**
 * Mounted only while the sheet is visible, so closing it drops the question, the note and the
 * saved file's card.
 */
function Export({ onClose, onUnauthorized }: ExportSheetProps) {
  const t = useT();
  const online = useOnline();
  const { busy, note, setNote, write } = useWrites({ onUnauthorized });
  const [asking, setAsking] = useState(false);
  const [saved, setSaved] = useState<{ name: string; kb: number } | null>(null);

  function ask() {
    setNote('');
    setAsking(true);
  }

  function run() {
    setAsking(false);
    // Checked again at this moment, since the connection may have gone while the question stood
    // open, and a retry from the error line passes no disabled button.
    if (!isOnline()) return setNote(t('sh2.export.netErr'));
    void write(async () => {
      // Taken away first, so that a failed second export doesn't stand beside the card of the
      // first.
      setSaved(null);
      const { name, text } = await fetchLedgerCsv().catch((error) => {
        // Code -1 is turned into the hint that exporting needs a network; other errors go on
        // unchanged, so a server's own message can be shown.
        const isLost = error instanceof ApiError && error.code === -1;
        throw isLost ? new Error(t('sh2.export.netErr')) : error;
      });
      // Awaited before setSaved, so the card appears only once saving has succeeded.
      await saveTextToDownloads(name, 'text/csv', text);
      // 2560 characters make 2.5, shown as 3; a text of 100 would round to 0 and is raised to 1.
      setSaved({ name, kb: Math.max(1, Math.round(text.length / 1024)) });
    }, t('sh2.export.fail'));
  }

  // The question is closed before the write begins, so AskPaper gets an empty error and failures
  // show in the ErrLine below.
  return (
    <Sheet
      visible
      title={t('sh2.export.title')}
      subtitle={t('sh2.export.sub')}
      onBack
      onClose={onClose}
      overlay={
        <AskPaper
          question={
            asking && {
              title: t('sh2.export.confirmAsk'),
              body: `${t('sh2.export.confirmPlain')}\n${t('sh2.export.confirmWhere')}`,
              cancel: t('sh2.export.cancel'),
              save: t('sh2.export.confirmOk'),
              onSave: run,
              harmless: true,
            }
          }
          writes={{ busy, error: '' }}
          onCancel={() => setAsking(false)}
        />
      }
    >
      {!online && <Banner tone="warn" text={t('sh2.export.offline')} />}
      <Card style={styles.card}>
        <Text style={styles.text}>{t('sh2.export.pointInclude')}</Text>
        <Text style={styles.text}>{t('sh2.export.pointExclude')}</Text>
        <Text style={[styles.text, styles.warning]}>{t('sh2.export.pointPlain')}</Text>
        {canSaveTextFile() ? (
          <Button
            block
            size="lg"
            label={t(busy ? 'sh2.export.busy' : 'sh2.export.btn')}
            loading={busy}
            disabled={!online}
            onPress={ask}
          />
        ) : (
          <View>
            <Text style={[styles.text, styles.warning]}>{t('sh2.export.unsupportedTitle')}</Text>
            <Text style={styles.text}>{t('sh2.export.unsupportedHint')}</Text>
          </View>
        )}
        <SecureNote text={t('sh2.export.secureNote')} />
      </Card>
      {saved && (
        <Card style={styles.card}>
          <Text accessibilityLiveRegion="polite" style={styles.saved}>
            {t('sh2.export.savedTo')}
          </Text>
          <Text numberOfLines={1} style={styles.file}>
            {fill(t('sh2.export.savedLine'), saved)}
          </Text>
          <Button
            variant="ghost"
            flush="left"
            label={t('sh2.export.again')}
            disabled={!online || busy}
            onPress={ask}
          />
        </Card>
      )}
      {note !== '' && <ErrLine text={note} onRetry={run} />}
      <Text style={textStyles.foot}>{t('sh2.export.foot')}</Text>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  warning: { color: t.warning },
  saved: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.okText },
  file: { fontFamily: t.font.mono, fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
