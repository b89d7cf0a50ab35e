/*
 * Lists the names of a category's children under a heading, or a line saying that there are none,
 * and ends with a button for adding one. It only shows what it is given.
 */
import { Text, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { themedStyles } from '../../ui/theme/tokens';
import { categoryText } from '../categoryText';

interface KidsBoxProps {
  /** Of the category over them. */
  name: string;
  /**
   * May be empty; the button is there all the same, so that a first child can be added.
   */
  kids: readonly Category[];
  /**
   * Blocks only the button; the names stay readable during a write.
   */
  disabled: boolean;
  /**
   * The sheet opens the form with the category over these already chosen as parent.
   */
  onAdd: () => void;
}

/** The categories under one of the grid. */
export function KidsBox({ name, kids, disabled, onAdd }: KidsBoxProps) {
  const t = useT();
  return (
    <View style={styles.box}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('sh2.catorder.kidsPrefix') + categoryText(name) + t('sh2.catorder.kidsSuffix')}
      </Text>
      {kids.map((kid) => (
        <Text key={kid.id} style={styles.kid}>{`· ${categoryText(kid.name)}`}</Text>
      ))}
      {kids.length === 0 && <Text style={styles.kid}>{t('sh2.catorder.kidsEmpty')}</Text>}
      <Button
        variant="ghost"
        size="sm"
        flush="left"
        label={t('sh2.catorder.addKid')}
        disabled={disabled}
        onPress={onAdd}
      />
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: { gap: 6, padding: t.space.lg, borderRadius: t.radiusCard, backgroundColor: t.card },
  title: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  kid: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
