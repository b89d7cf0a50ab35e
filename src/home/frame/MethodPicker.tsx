/*
 * Asks in a rising panel which of three sources a picture should come from. The shell's
 * `pickerOpen` decides whether it shows, and closing the panel sets that back to false. The tiles
 * are drawn from a constant list, and a press hands the source of its tile to `talk.doPick`, which
 * does the rest.
 */
import { Text, View } from 'react-native';
import type { Entry } from '../../i18n/dictionary';
import { textOf, useT } from '../../i18n/i18n';
import { Icon, type IconName } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { RisingPanel, useRising } from './RisingPanel';

/**
 * One tile of the picker. Its texts stand here in both languages and not under a key of the
 * dictionary, so they are read with `textOf` and not with `t`.
 */
interface Method {
  /**
   * Passed on to `doPick` as it is, and used as the React key, so no two tiles may share one.
   */
  source: 'camera' | 'gallery' | 'recent';
  icon: IconName;
  /**
   * A pair with the Chinese text first and the English one second; swapping them would show the
   * wrong language.
   */
  name: Entry;
  sub: Entry;
}

/**
 * The tiles stand from left to right in this order. A new source needs its name in the union above
 * as well.
 */
const METHODS: readonly Method[] = [
  {
    source: 'camera',
    icon: 'camera',
    name: ['拍照', 'Take a photo'],
    sub: ['拍小票 / 单据', 'A receipt or bill'],
  },
  {
    source: 'gallery',
    icon: 'album',
    name: ['相册', 'Album'],
    sub: ['选已有照片', 'One you have'],
  },
  {
    source: 'recent',
    icon: 'shot',
    name: ['最近截图', 'Screenshot'],
    sub: ['最新一张', 'The latest one'],
  },
];

/** Asks where the picture of an entry comes from. */
export function MethodPicker() {
  const t = useT();
  const { palette } = useTheme();
  const { store, talk } = useShell();
  const open = useShellState((state) => state.pickerOpen);
  const rising = useRising(open, 260);
  // A press on a tile only starts `doPick`: nothing here waits for it or changes `pickerOpen`. The
  // `void` marks that its promise is left alone on purpose.
  return (
    <RisingPanel
      rising={rising}
      open={open}
      onClose={() => store.setState({ pickerOpen: false })}
      label={t('home.frame.method')}
      dim={0.18}
    >
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('home.frame.method')}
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
                {textOf(name)}
              </Text>
              <Text style={styles.sub}>{textOf(sub)}</Text>
            </PressableScale>
          ))}
        </View>
        <Text style={styles.hint}>{t('home.frame.methodHint')}</Text>
      </View>
    </RisingPanel>
  );
}

/**
 * `flex: 1` gives the tiles equal widths whatever their texts are. The name is cut to one line
 * where it is drawn, while the smaller text may wrap and make its tile taller.
 */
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
  sub: { fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
  hint: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textSub },
}));
