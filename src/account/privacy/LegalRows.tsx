/*
 * Lists the legal documents and the way to what the user agreed to. Only the privacy document's
 * version is fetched; a failure adds a line with a retry button below its row, while every row
 * stays pressable.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { LegalKey } from '../../../contract/people';
import { versionLabel } from '../../auth/legalText';
import { fetchLegalMeta } from '../../auth/service';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';

interface LegalRowsProps {
  /**
   * Gets the key of the document to open; both document rows share it.
   */
  onRead: (doc: LegalKey) => void;
  onOpenAgreed: () => void;
}

/** The legal documents, and which of their versions the user agreed to. */
export function LegalRows({ onRead, onOpenAgreed }: LegalRowsProps) {
  const t = useT();
  // Asks for the privacy document alone, so the row of the terms shows no version.
  const { data, error, loading, reload } = useRead(() => fetchLegalMeta('privacy_app'));
  // Version '2.1' of 2026-11-01 reads 'v2.1 · 2026-11-01'. The dash stands in when there is no
  // data, and the loading text goes before either.
  const version = data ? `${versionLabel(data.version)} · ${data.effective_date}` : '—';
  return (
    <RowGroup title={t('pg.priv.groupLegal')}>
      <MineRow
        name={t('pg.priv.legal')}
        value={loading ? t('pg.priv.metaLoading') : version}
        onPress={() => onRead('privacy_app')}
      />
      {error && (
        <View style={styles.failed}>
          <Text style={textStyles.text}>{t('pg.priv.metaUnknown')}</Text>
          <Button
            variant="ghost"
            size="sm"
            flush="right"
            label={t('pg.priv.metaRetry')}
            onPress={reload}
          />
        </View>
      )}
      <MineRow
        name={t('pg.priv.terms')}
        sub={t('pg.priv.legalSub')}
        onPress={() => onRead('terms_app')}
      />
      <MineRow name={t('pg.priv.agreed')} onPress={onOpenAgreed} last />
    </RowGroup>
  );
}

const styles = StyleSheet.create({
  failed: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
