import { useOnline } from '../../core/net/connection';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';

interface EditLinkProps {
  /** What it changes; all of them read alike. */
  of: string;
  disabled: boolean;
  onPress: () => void;
}

/** Opens an editor; without a connection it says that nothing can be changed. */
export function EditLink({ of, disabled, onPress }: EditLinkProps) {
  const t = useT();
  const online = useOnline();
  const label = t(online ? 'ms.rel.edit' : 'ms.rel.offlineLocked');
  return (
    <Button
      variant="ghost"
      size="sm"
      flush="right"
      label={label}
      accessibilityLabel={listed(label, of)}
      disabled={disabled || !online}
      onPress={onPress}
    />
  );
}
