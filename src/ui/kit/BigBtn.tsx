import { useT } from '../../i18n/i18n';
import { Button, type ButtonProps } from './Button';

type BigBtnProps = Pick<
  ButtonProps,
  'label' | 'onPress' | 'variant' | 'loading' | 'disabled' | 'block' | 'beside' | 'style'
>;

/** The large button at the end of a form; while its action runs it says so. */
export function BigBtn({ label, block = true, ...rest }: BigBtnProps) {
  const t = useT();
  return (
    <Button
      {...rest}
      block={block}
      label={rest.loading ? t('pg.form.processing') : label}
      size="lg"
    />
  );
}
