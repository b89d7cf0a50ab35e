import { Text, View } from 'react-native';
import { money } from '../../src/core/money';
import { Button } from '../../src/ui/kit/Button';
import { PaperBackground } from '../../src/ui/theme/PaperBackground';
import { ACTIVE_PALETTES, PALETTES } from '../../src/ui/theme/palettes';
import { useTheme } from '../../src/ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../src/ui/theme/tokens';
import { Case } from '../Case';

export default function ThemeExhibit() {
  const { palette, mode, setMode, setPaletteKey } = useTheme();
  return (
    <>
      <Case name={`mode: ${mode}`}>
        <View style={styles.row}>
          {(['system', 'light', 'dark'] as const).map((choice) => (
            <Button key={choice} label={choice} size="sm" onPress={() => setMode(choice)} />
          ))}
        </View>
      </Case>
      <Case name={`palette: ${palette.key}`}>
        <View style={styles.row}>
          {PALETTES.map(({ key, name, primary }) => (
            <Text
              key={key}
              onPress={() => setPaletteKey(key)}
              style={[styles.swatch, { color: primary }]}
            >
              {ACTIVE_PALETTES.some((active) => active.key === key) ? name : `(${name})`}
            </Text>
          ))}
        </View>
      </Case>
      <Case name="paper">
        <View style={[styles.sheet, { backgroundColor: palette.bg }]}>
          <PaperBackground lines />
          <View style={styles.card}>
            <Text style={styles.title}>今天花了</Text>
            <Text style={styles.amount}>{money(1289.5)}</Text>
            <Text style={styles.note}>0123456789 · 午饭、买菜、打车</Text>
          </View>
        </View>
      </Case>
    </>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  swatch: { fontSize: t.font.md, fontWeight: t.weight.semibold },
  sheet: { minHeight: 420, padding: t.space.xl, overflow: 'hidden' },
  card: {
    gap: t.space.sm,
    padding: t.space.lg,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
    ...shadowOf2('paperCard'),
  },
  title: { fontSize: t.font.md, color: t.textSub },
  amount: {
    fontSize: 32,
    fontFamily: t.font.mono,
    fontWeight: t.weight.semibold,
    color: t.expense,
  },
  note: { fontSize: t.font.base, fontFamily: t.font.mono, color: t.textMuted },
}));
