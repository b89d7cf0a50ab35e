import { useT } from '../../../i18n/i18n';
import { Overlay } from '../../../ui/kit/Overlay';
import { useLedger, useScreen, useScreenState } from '../useScreen';
import { EditPage } from './EditPage';
import { ReceiptPage } from './ReceiptPage';

/** The receipt of the open entry, and the form that changes it. */
export function RecordPage() {
  const t = useT();
  const { store } = useScreen();
  const detail = useScreenState((state) => state.detail);
  const { data } = useLedger().entries;
  // Somebody may change it while it is open.
  const record = data?.list.find(({ id }) => id === detail?.record.id) ?? detail?.record;
  const Page = detail?.mode === 'edit' ? EditPage : ReceiptPage;
  return (
    <Overlay
      open={detail !== null}
      onClose={() => store.setState({ detail: null })}
      side="page"
      label={t(detail?.mode === 'edit' ? 'rec.edit' : 'rec.receipt')}
    >
      {record && <Page key={record.id} record={record} />}
    </Overlay>
  );
}
