import { Text, View } from 'react-native';
import { Icon, type IconName } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { RisingPanel, useRising } from './RisingPanel';

const TITLE = '要用哪种方式记录？';

interface Method {
  source: 'camera' | 'gallery' | 'recent';
  icon: IconName;
  name: string;
  sub: string;
}

const METHODS: readonly Method[] = [
  { source: 'camera', icon: 'camera', name: '拍照', sub: '拍小票 / 单据' },
  { source: 'gallery', icon: 'album', name: '相册', sub: '选已有照片' },
  { source: 'recent', icon: 'shot', name: '最近截图', sub: '最新一张' },
];

/** Asks where the picture of an entry comes from. */
export function MethodPicker() {
  const { palette } = useTheme();
  const { store, talk } = useShell();
  const open = useShellState((state) => state.pickerOpen);
  const rising = useRising(open, 260);
  return (
    <RisingPanel
      rising={rising}
      open={open}
      onClose={() => store.setState({ pickerOpen: false })}
      label={TITLE}
      dim={0.18}
    >
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {TITLE}
        </Text>
        <View style={styles.tiles}>
          {METHODS.map(({ source, icon, name, sub }) => (
            <PressableScale
              key={source}
              onPress={() => void talk.doPick(source)}
              style={styles.tile}
            >
              <Icon name={icon} size={26} color={palette.primary} />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              <Text style={styles.sub}>{sub}</Text>
            </PressableScale>
          ))}
        </View>
        <Text style={styles.hint}>拍小票：放平、避开反光；糊了我请你重拍</Text>
      </View>
    </RisingPanel>
  );
}

const styles = themedStyles((t) => ({
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    gap: t.space.lg,
    paddingHorizontal: t.space.lg,
    paddingTop: 20,
  },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, textAlign: 'center', color: t.text },
  tiles: { flexDirection: 'row', gap: t.space.md },
  tile: {
    flex: 1,
    alignItems: 'center',
    gap: t.space.xs,
    paddingVertical: t.space.lg,
    paddingHorizontal: t.space.xs,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: t.radiusCard,
  },
  name: { marginTop: t.space.xs, fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  sub: { fontSize: t.font.xs, textAlign: 'center', color: t.textMuted },
  hint: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textMuted },
}));
