/*
 * Lays out one entry for reading and brings in the parts that act on it. The status picks the
 * words of the aside and decides with isMine who is asked to confirm; the refund form opens when
 * the store names this entry. The edit action swaps this page for the form through openRecord, and
 * going back clears detail in the store. The small rows are drawn by Fact, which leaves out those
 * without a value.
 */
import { ScrollView, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useRead } from '../../../core/net/useRead';
import { useT } from '../../../i18n/i18n';
import { personName } from '../../../i18n/personName';
import { besideKeyboard } from '../../../platform/keyboard';
import { fadedEdges } from '../../../ui/kit/fadedEdges';
import { LayerHeader } from '../../../ui/kit/LayerHeader';
import { PaperBackground } from '../../../ui/theme/PaperBackground';
import { moneyIn } from '../../currencies';
import { useForeignMoney } from '../../foreignMoney';
import { fetchRefunded } from '../../records';
import { remarkText } from '../../remarkText';
import { PemmoAside } from '../PemmoAside';
import { TextAction } from '../TextAction';
import { useIsMine, useScreen, useScreenState } from '../useScreen';
import { Decision } from './Decision';
import { formOf } from './editForm';
import { MemberNote } from './MemberNote';
import { PageNote } from './PageNote';
import { PhotoStrip } from './PhotoStrip';
import { PriceQuestion } from './PriceQuestion';
import { ReceiptActions } from './ReceiptActions';
import { ReceiptHead } from './ReceiptHead';
import { RefundForm } from './RefundForm';
import { dayText, isRefundable, statusOf, titleWord } from './receiptFacts';
import { styles } from './styles';

/** The page that shows an entry as a paper receipt, with what can be done with it. */
export function ReceiptPage({ record }: { record: LedgerRecord }) {
  const t = useT();
  // Going back sets only detail to null. An open refund form stays marked in the store and is
  // there again when the entry is next opened.
  const { store, openRecord } = useScreen();
  // Swaps two parts of the paper: while the form is open, the row with the sum refunded so far is
  // not mounted.
  const refunding = useScreenState((state) => state.refundOpenId === record.id);
  const isMine = useIsMine(record);
  // So that the form, if it opens, looks at once as it will stay.
  useForeignMoney();
  const status = statusOf(record);
  // Kept apart from the joined text below, because the price question depends on the entry's own
  // remark and not on that of the refunded entry.
  const remark = remarkText(record);
  // Empty parts drop out before joining, so no separator is left hanging: "lunch" and "dinner"
  // give "lunch · dinner", "lunch" alone stays as it is. If both are empty, the row shows a dash,
  // since Fact would otherwise leave it out.
  const remarks = [remark, record.refunded_remark].filter(Boolean).join(' · ');
  // Null stands for a status without words of its own; the aside then falls back to the sentence
  // with the day of the entry.
  const aside = {
    voided: t('rec.voidedHint'),
    pending: t(isMine ? 'rec.pendingHint' : 'rec.pendingAsk'),
    rejected: null,
    posted: null,
  }[status];

  return (
    <>
      <LayerHeader
        title={t('rec.receipt')}
        subtitle={`${dayText(record)} · ${titleWord(record)}`}
        back={{ label: t('rec.back'), onPress: () => store.setState({ detail: null }) }}
        right={<TextAction label={t('rec.edit')} onPress={() => openRecord(record, 'edit')} />}
      />
      <PageNote />
      <ScrollView
        {...besideKeyboard}
        style={[styles.scroll, fadedEdges.foot]}
        contentContainerStyle={styles.content}
      >
        <View style={styles.card}>
          <PaperBackground lines />
          <View style={styles.margin} />
          <ReceiptHead record={record} />
          <View style={styles.receipt}>
            <MemberNote record={record} />
            <View>
              <Fact first label={t('rec.fieldRemark')} value={remarks || '—'} />
              <Fact label={t('rec.fieldAccount')} value={record.card_name ?? record.account_name} />
              <Fact label={t('rec.fieldWho')} value={personName(record.user_name)} />
              {isRefundable(record) && !refunding && <Refunded record={record} />}
              {record.visibility === 'private' && (
                <Fact
                  label={t('rec.filterVis')}
                  value={t('rec.metaPrivate').replace(/^[ ·]+/, '')}
                />
              )}
            </View>
            {record.type === 'expense' && remark && <PriceQuestion record={record} />}
            <PhotoStrip recordId={record.id} />
            {isRefundable(record) && refunding && <RefundForm record={record} />}
            {status === 'pending' && !isMine && <Decision record={record} />}
          </View>
        </View>
        <ReceiptActions record={record} />
        <PemmoAside
          state={status === 'pending' ? 'tender' : 'normal'}
          text={
            aside ??
            `${t('rec.pemmoReceiptPrefix')}${dayText(record)}${t('rec.pemmoReceiptSuffix')}`
          }
        />
      </ScrollView>
    </>
  );
}

/** How much of an entry has come back. */
function Refunded({ record }: { record: LedgerRecord }) {
  // Mounted only for a refundable entry whose refund form is closed, so other entries cause no
  // request.
  const t = useT();
  // Zero stands both for no answer yet and for nothing refunded, and either way no row appears.
  const { data: refunded = 0 } = useRead(() => fetchRefunded(record.id));
  if (refunded === 0) return null;
  // Takes the currency from formOf, so the sum is shown in the same currency that the edit form
  // starts with.
  return <Fact label={t('rec.refunded')} value={moneyIn(formOf(record).currency, refunded)} />;
}

/**
 * The value may be missing, so callers can pass an optional field of the record without a check of
 * their own.
 */
interface FactProps {
  label: string;
  value?: string | null;
  first?: boolean;
}

/**
 * An empty value drops the row with its dividing line. The line is drawn above each row except the
 * one marked first, so that one must be sure to have a value.
 */
function Fact({ label, value, first = false }: FactProps) {
  if (!value) return null;
  return (
    <View style={[styles.fact, !first && styles.divided]}>
      <Text style={styles.factLabel}>{label}</Text>
      <Text style={styles.factValue}>{value}</Text>
    </View>
  );
}
