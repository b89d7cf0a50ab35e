import { useT } from '../../../i18n/i18n';
import { Overlay } from '../Overlay';
import { useScreen, useScreenState } from '../useScreen';
import { EditPage } from './EditPage';
import { ReceiptPage } from './ReceiptPage';

/** The receipt of the open entry, and the form that changes it. */
export function RecordPage() {
  const t = useT();
  const { store } = useScreen();
  const detail = useScreenState((state) => state.detail);
  const Page = detail?.mode === 'edit' ? EditPage : ReceiptPage;
  return (
    <Overlay
      open={detail !== null}
      onClose={() => store.setState({ detail: null })}
      side="page"
      label={t(detail?.mode === 'edit' ? 'rec.edit' : 'rec.receipt')}
    >
      {detail && <Page key={detail.record.id} record={detail.record} />}
    </Overlay>
  );
}
