/*
 * Draws the panel that rises over the home page with the open tasks, a grid of ways to the pages
 * and the chat, and a switch between the two modes. Whether it shows is the shell's `drawerOpen`,
 * which is set to false to close it, by a drag far or fast enough as by the panel's own closing.
 * The parts inside take what they need from the shell themselves, so nothing is handed down to
 * them. Pages are opened through `openPage`, while ways to a sheet first close the drawer.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import type { PageName } from '../../core/places';
import { useT } from '../../i18n/i18n';
import { Grabber } from '../../ui/kit/Grabber';
import { Icon, type IconName } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { EASE } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { textScale } from '../../ui/theme/textSize';
import { themedStyles } from '../../ui/theme/tokens';
import { pendingTotal, placeOfAssigned } from '../loops/loops';
import { useShell, useShellState } from '../shell/ShellContext';
import { closesPanel, useDragDown } from './dragDown';
import { RisingPanel, useRising } from './RisingPanel';

/**
 * The motion with which the panel returns to its place after a drag that did not close it.
 */
const BACK = { duration: 200, easing: EASE };
/**
 * `PADDING` and `GAP` serve both the styles and the cell width worked out in `Grid`. A number
 * changed in the styles alone would make the columns miss the width they have.
 */
const PADDING = 19;
const GAP = 8;

/**
 * The order here is the order in the grid, and `to` is also the React key, so it has to be unique.
 * 'chat' is a sheet and not a page, which is why `go` in `Grid` treats it apart.
 */
const CELLS: readonly { to: PageName | 'chat'; label: string; icon: IconName }[] = [
  { to: 'home', label: 'nav.today', icon: 'home' },
  { to: 'records', label: 'nav.records', icon: 'records' },
  { to: 'add', label: 'nav.add', icon: 'add' },
  { to: 'remind', label: 'nav.remind', icon: 'bell' },
  { to: 'stats', label: 'nav.stats', icon: 'stats' },
  { to: 'family', label: 'nav.family', icon: 'family' },
  { to: 'group', label: 'nav.group', icon: 'group' },
  { to: 'mine', label: 'nav.more', icon: 'mine' },
  { to: 'chat', label: 'nav.chat', icon: 'chat' },
];

/** Everything that the app has, behind one button of the talk page: what is open, and the pages. */
export function Drawer() {
  const t = useT();
  const { store } = useShell();
  const open = useShellState((state) => state.drawerOpen);
  const rising = useRising(open, 600);
  const close = () => store.setState({ drawerOpen: false });

  // While the finger moves, the panel is put at the dragged distance without animation, at most
  // its own height down. On release it either closes through the store or glides back to 0.
  const drag = useDragDown({
    onDrag: (dy) => rising.panel.put(Math.min(dy, rising.height.current)),
    onEnd(dy, speedDown) {
      if (closesPanel(dy, speedDown, rising.height.current)) close();
      else rising.panel.move(0, BACK);
    },
  });

  return (
    <RisingPanel
      rising={rising}
      open={open}
      onClose={close}
      label={t('home.drawerTitle')}
      dim={0.22}
      drag={drag}
    >
      <View style={styles.content}>
        <Grabber />
        <Text accessibilityRole="header" style={styles.title}>
          {t('home.drawerTitle')}
        </Text>
        <Text style={styles.subtitle}>{t('home.drawerSub')}</Text>
        <TodoBox />
        <Grid />
        <ModeSwitch />
      </View>
    </RisingPanel>
  );
}

const GO = { remind: 'home.goRemind', records: 'home.goRecords', cases: 'home.goCases' };
type TodoPlace = keyof typeof GO;

/**
 * Lists what waits for the user, one row for each sort that has something. It draws nothing before
 * a summary is there or when the total is 0.
 */
function TodoBox() {
  const t = useT();
  const { navigation, store } = useShell();
  const total = useShellState(pendingTotal);
  const pending = useShellState((state) => state.summary?.pending);
  if (!pending || total === 0) return null;

  // 'cases' is a sheet, so the drawer is closed before it opens; the other two places are pages
  // and are left to `openPage`.
  function go(to: TodoPlace) {
    if (to !== 'cases') return navigation.openPage(to);
    store.setState({ drawerOpen: false });
    navigation.openSheet(to);
  }

  // Gives false for a count of 0, which React draws as nothing. A bare 0 would be drawn as text,
  // which React Native does not allow outside a Text. The `trim` removes the space that is left
  // when a unit has no text in the current language.
  const todo = (count: number, name: string, unit: string, to: TodoPlace) =>
    count > 0 && (
      <PressableScale onPress={() => go(to)} style={styles.todo}>
        <Text style={styles.todoName}>{`${t(name)} · ${count} ${t(unit)}`.trim()}</Text>
        <Text style={styles.todoGo}>{t(GO[to])}</Text>
      </PressableScale>
    );
  return (
    <View style={styles.todos}>
      <Text
        style={styles.todoHead}
      >{`${t('home.youHave')} ${total} ${t('home.pendingItems', total)}`}</Text>
      {todo(pending.reminders, 'home.todoPending', 'home.todoItemUnit', 'remind')}
      {todo(pending.confirms, 'home.todoConfirm', 'home.todoBillUnit', 'records')}
      {todo(
        pending.assigned_to_me,
        'home.todoAssigned',
        'home.todoItemUnit',
        placeOfAssigned(pending),
      )}
    </View>
  );
}

function Grid() {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { navigation, store } = useShell();
  // The selector gives a boolean, so a count that goes from 3 to 2 does not change what the grid
  // reads; only the dot depends on it.
  const hasTodos = useShellState((state) => pendingTotal(state) > 0);
  const { width, height } = useWindowDimensions();
  // Larger texts count like a narrower screen: a width of 390 at a text scale of 1.25 gives 312,
  // which is below 330 and makes two columns, while at scale 1 it makes three.
  const columns = width / textScale() < 330 ? 2 : 3;
  // Takes the side paddings and the gaps off the width and shares out the rest: 390 with three
  // columns gives (390 - 38 - 16) / 3 = 112, if the layout allows that width. Rounding down keeps
  // a row from growing too wide and wrapping early. The height is 4.5% of the window's, held
  // between 40 and 48: a window of 800 gives 36 and so 40, one of 1000 gives 45.
  const cell = {
    width: Math.floor(
      (Math.min(width, tokens.layout.maxWidth) - 2 * PADDING - (columns - 1) * GAP) / columns,
    ),
    minHeight: Math.round(Math.min(48, Math.max(40, 0.045 * height))),
  };

  // Closes the drawer itself for the chat only, before that sheet is shown.
  function go(to: PageName | 'chat') {
    if (to !== 'chat') return navigation.openPage(to);
    store.setState({ drawerOpen: false });
    navigation.showSheet('chat');
  }

  return (
    <View style={styles.grid}>
      {CELLS.map(({ to, label, icon }) => (
        <PressableScale
          key={to}
          onPress={() => go(to)}
          pressedStyle={{ backgroundColor: palette.primarySoft }}
          style={[styles.cell, cell]}
        >
          <Icon name={icon} size={18} color={palette.primary} />
          <Text numberOfLines={1} style={styles.cellLabel}>
            {t(label)}
          </Text>
          {to === 'remind' && hasTodos && <View style={styles.dot} />}
        </PressableScale>
      ))}
    </View>
  );
}

function ModeSwitch() {
  const t = useT();
  const { palette } = useTheme();
  const { layers, navigation, store } = useShell();
  const mode = useShellState((state) => state.mode);

  // The toast goes by the mode that `switchMode` returns, as `mode` in this closure is still the
  // one from before the press. The label below does the reverse: it goes by the current mode and
  // names the one that a press leads to.
  function flip() {
    const next = navigation.switchMode();
    store.setState({ drawerOpen: false });
    layers.showHomeToast(t(next === 'trad' ? 'home.modeToTradToast' : 'home.modeToSimpleToast'));
  }

  return (
    <PressableScale onPress={flip} style={styles.mode}>
      <Icon name="grid" size={16} color={palette.primary} />
      <Text style={styles.modeLabel}>
        {t(mode === 'simple' ? 'home.modeToTrad' : 'home.modeToSimple')}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: PADDING,
    gap: t.space.md,
    userSelect: 'none',
  },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  subtitle: { marginTop: -6, fontSize: t.font.sm, color: t.textSub },
  todos: {
    gap: 2,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.primarySoft,
  },
  todoHead: { fontSize: t.font.sm, color: t.textSub },
  todo: { flexDirection: 'row', alignItems: 'center', minHeight: 36 },
  todoName: { flex: 1, fontSize: t.font.md, color: t.text },
  todoGo: { fontSize: t.font.sm, color: t.primary },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: t.line,
  },
  cellLabel: { fontSize: t.font.base, fontWeight: t.weight.medium, color: t.text },
  dot: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 7,
    height: 7,
    borderRadius: 4,
    backgroundColor: t.expense,
  },
  mode: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: t.space.sm,
    minHeight: 44,
    paddingHorizontal: t.space.md,
    borderRadius: 14,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
  },
  modeLabel: { flexShrink: 1, fontSize: t.font.base, color: t.textSub },
}));
