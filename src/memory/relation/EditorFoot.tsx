/*
 * Ends each profile editor with the same cancel and save labels, and passes `disabled` for as long
 * as there is no connection. Its `onSave` takes no argument, because each editor gathers its own
 * changes first.
 */
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { FormFoot } from '../../ui/listing/FormFoot';
import type { EditorProps } from './EditorProps';

/** The end of an editor of the profile. */
export function EditorFoot({
  writes,
  onCancel,
  onSave,
}: Omit<EditorProps, 'onSave'> & { onSave: () => void }) {
  const t = useT();
  const online = useOnline();
  return (
    <FormFoot
      writes={writes}
      cancel={t('ms.rel.cancel')}
      onCancel={onCancel}
      save={t('ms.rel.saveOk')}
      disabled={!online}
      onSave={onSave}
    />
  );
}
