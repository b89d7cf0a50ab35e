/*
 * Draws one closed drawer as a card that can be pressed: its number on a plate, its title and
 * scene, and how many rows wait inside. The page works out the count, because two of the drawers
 * get theirs from the state of the phone or of the app and not from their groups. The card only
 * reports the press; which drawer is open is the page's state.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import type { Drawer } from './drawers';

interface DrawerCardProps {
  drawer: Drawer;
  /** How much is in it. */
  count: number;
  onPress: () => void;
}

/** A drawer of the Me page while it is closed. */
export function DrawerCard({ drawer, count, onPress }: DrawerCardProps) {
  const t = useT();
  const { palette } = useTheme();
  // The button is named by the title alone, so the number, scene and count aren't part of the name
  // by which it is found.
  return (
    <PressableScale accessibilityLabel={t(drawer.title)} onPress={onPress} ripple={false}>
      <Card style={styles.drawer}>
        <View style={[styles.plate, { backgroundColor: palette.primarySoft }]}>
          <Text style={[styles.no, { color: palette.primary }]}>{drawer.no}</Text>
        </View>
        <View style={styles.texts}>
          <Text style={styles.title}>{t(drawer.title)}</Text>
          <Text style={styles.scene}>{t(drawer.scene)}</Text>
        </View>
        <Text style={styles.count}>{fill(t('pg.mine.items'), { n: count })}</Text>
        <Icon name="chevronRight" size={16} color={tokens.textMuted} />
      </Card>
    </PressableScale>
  );
}

/**
 * `texts` takes the width that is left, which keeps count and arrow at the right edge. The
 * negative margin of `count` narrows the row's gap before the arrow by 4.
 */
const styles = themedStyles((t) => ({
  drawer: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  plate: {
    minWidth: 36,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
  },
  no: { fontSize: t.font.base, fontFamily: t.font.num, fontWeight: t.weight.semibold },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 21, fontWeight: t.weight.semibold, color: t.text },
  scene: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  count: { marginRight: -4, fontSize: t.font.sm, color: t.textSub },
}));
