/*
 * Draws the icons in iconPaths at 16 and 24 with their names, followed by the wave bars playing
 * and at rest. A path added to iconPaths appears without a change here.
 */
import { Text, View } from 'react-native';
import { Icon, type IconName } from '../../src/ui/kit/Icon';
import { iconPaths } from '../../src/ui/kit/iconPaths';
import { WaveBars } from '../../src/ui/kit/WaveBars';
import { themedStyles, tokens } from '../../src/ui/theme/tokens';
import { Case } from '../Case';

/**
 * Object.keys returns plain strings, so the keys are cast to IconName before Icon accepts them.
 */
export default function IconsExhibit() {
  return (
    <>
      <View style={styles.table}>
        {(Object.keys(iconPaths) as IconName[]).map((name) => (
          <View key={name} style={styles.cell}>
            <View style={styles.sizes}>
              <Icon name={name} size={16} color={tokens.text} />
              <Icon name={name} size={24} color={tokens.text} />
            </View>
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
      <Case name="正在听">
        <WaveBars />
      </Case>
      <Case name="没在听">
        <WaveBars playing={false} />
      </Case>
    </>
  );
}

/**
 * Cells of 20% make five to a row and leave no room for a column gap.
 */
const styles = themedStyles((t) => ({
  table: { flexDirection: 'row', flexWrap: 'wrap', rowGap: t.space.lg },
  cell: { width: '20%', alignItems: 'center', gap: t.space.xs },
  sizes: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { fontSize: t.font.xs, color: t.textMuted },
}));
