import type { ComponentProps } from 'react';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { FormFoot } from '../../ui/listing/FormFoot';

type SaveFootProps = Omit<ComponentProps<typeof FormFoot>, 'save' | 'disabled'> & {
  save?: string;
};

/** The end of each form here: nothing of the family can be changed without a connection. */
export function SaveFoot({ save, ...rest }: SaveFootProps) {
  const t = useT();
  return <FormFoot {...rest} save={save ?? t('ms.fam.save')} disabled={!useOnline()} />;
}
