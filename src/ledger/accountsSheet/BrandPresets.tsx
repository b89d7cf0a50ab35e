/*
 * Draws the known brands as a grid of badges and hands the pressed one to the caller. It holds no
 * choice of its own: the ring follows the brand that is passed in.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { ACCOUNT_BRANDS, type AccountBrand } from '../brands';
import { AccountBrandIcon } from '../icons/AccountBrandIcon';

interface BrandPresetsProps {
  /**
   * Null until something is picked. The custom entry can stand here too and is ringed like the
   * others.
   */
  chosen: AccountBrand | null;
  disabled: boolean;
  onPick: (brand: AccountBrand) => void;
}

/** The accounts that many people have. */
export function BrandPresets({ chosen, disabled, onPick }: BrandPresetsProps) {
  const t = useT();
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{t('sh.acc.brandLabel')}</Text>
      <View style={styles.grid}>
        {ACCOUNT_BRANDS.map((brand) => {
          // With nothing chosen the right side is undefined, which equals no brand's key, so no
          // badge is ringed.
          const on = brand.key === chosen?.key;
          return (
            <PressableScale
              key={brand.key}
              accessibilityLabel={brand.label}
              accessibilityState={{ selected: on, disabled }}
              disabled={disabled}
              onPress={() => onPick(brand)}
              ripple={false}
              style={styles.brand}
            >
              <View style={[styles.ring, on && styles.ringOn]}>
                <AccountBrandIcon brand={brand.key} size={40} />
              </View>
              <Text numberOfLines={1} style={[styles.label, on && styles.labelOn]}>
                {brand.label}
              </Text>
            </PressableScale>
          );
        })}
      </View>
      <Text style={textStyles.text}>{t('sh.acc.brandHint')}</Text>
    </View>
  );
}

/**
 * A quarter of the width puts four brands in a row, three rows for the twelve entries; a gap
 * between columns would push the fourth down. The ring keeps a transparent border when off, so
 * picking a brand doesn't shift its badge.
 */
const styles = themedStyles((t) => ({
  block: { gap: t.space.sm },
  title: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: t.space.sm },
  brand: { width: '25%', alignItems: 'center', gap: 4 },
  ring: { padding: 3, borderWidth: 2, borderColor: 'transparent', borderRadius: 26 },
  ringOn: { borderColor: t.primary },
  label: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  labelOn: { color: t.primary },
}));
