/*
 * Shows the chosen length setting and, when one is set, the catchphrase on a card, with a button
 * that hands editing over to the caller through onEdit. The card holds no state of its own: the
 * text comes from the style prop, and the button's lock from the disabled prop together with the
 * connection.
 */
import { Text } from 'react-native';
import type { RelationProfile } from '../../../contract/memory';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface StyleCardProps {
  /**
   * Any len other than 'short' gets the normal label, and an empty catchphrase leaves its line
   * out.
   */
  style: RelationProfile['style'];
  disabled: boolean;
  onEdit: () => void;
}

/** How she talks with the user. */
export function StyleCard({ style, disabled, onEdit }: StyleCardProps) {
  const t = useT();
  // Being offline locks the button even when disabled is false; the text stays readable.
  const online = useOnline();
  return (
    <Card>
      <Text style={styles.label}>{t('ms.rel.styleLabel')}</Text>
      <Text style={styles.text}>
        {t(style.len === 'short' ? 'ms.rel.lenShort' : 'ms.rel.lenNormal')}
      </Text>
      {style.catchphrase ? (
        <Text style={styles.text}>{t('ms.rel.catchLabel') + style.catchphrase}</Text>
      ) : null}
      <Button
        variant="ghost"
        size="sm"
        flush="left"
        label={t('ms.rel.editStyle')}
        disabled={disabled || !online}
        onPress={onEdit}
        style={styles.edit}
      />
    </Card>
  );
}

const styles = themedStyles((t) => ({
  label: { paddingBottom: 6, fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.textSub },
  edit: { alignSelf: 'flex-start' },
}));
