/*
 * Offers one chip for each entry of ACTIVE_PALETTES, inside a fold. A press passes the key of the
 * palette to setPaletteKey, and the chip whose key equals that of the current palette is drawn as
 * chosen. The choice itself lives in the theme context, so this component keeps no state.
 */
import { Text, View } from 'react-native';
import { textOf, useT } from '../../i18n/i18n';
import { Chip } from '../../ui/kit/Chip';
import { textStyles } from '../../ui/listing/textStyles';
import { ACTIVE_PALETTES } from '../../ui/theme/palettes';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { Fold } from './Fold';

/** The colour in which the app is kept on this phone until it is started anew. */
export function Appearance() {
  const t = useT();
  // Two colours meet in a chip: the dot shows the primary colour of the palette on offer, while
  // the color prop comes from the palette in use and is the same for all chips.
  const { palette, setPaletteKey } = useTheme();
  return (
    <Fold title={t('ms.fam.appearance')} hint={t('ms.fam.appearanceDeviceOnly')}>
      <View style={styles.content}>
        <Text style={textStyles.text}>{t('ms.fam.appearanceHint')}</Text>
        <View style={styles.swatches}>
          {ACTIVE_PALETTES.map(({ key, name, primary }) => (
            <Chip
              key={key}
              label={textOf(name)}
              icon={<View style={[styles.dot, { backgroundColor: primary }]} />}
              on={key === palette.key}
              color={palette.primary}
              onPress={() => setPaletteKey(key)}
            />
          ))}
        </View>
      </View>
    </Fold>
  );
}

/**
 * The radius of 7 is half of the 14 points in width and height, which makes the dot a circle.
 */
const styles = themedStyles((t) => ({
  content: { gap: t.space.md, padding: t.space.lg },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  dot: { width: 14, height: 14, borderRadius: 7, borderWidth: 1, borderColor: t.onColor },
}));
