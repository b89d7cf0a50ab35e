import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

export interface PushRowProps {
  label: string;
  /** The spoken name, where the label alone doesn't tell what the switch does. */
  spoken?: string;
  sub?: string;
  on: boolean;
  /** What the switch says in place of on or off. */
  state?: string;
  busy?: boolean;
  /** Stands in the place of the switch while it is being flipped. */
  waiting?: string;
  /** Fills the switch while it is on. */
  color: string;
  onPress: () => void;
  last?: boolean;
}

/** A row that switches something on and off. */
export function PushRow(props: PushRowProps) {
  const t = useT();
  const { label, sub, on, busy, waiting, color, onPress, last } = props;
  const state = props.state ?? t(on ? 'pg.mine.pushOn' : 'pg.mine.pushOff');
  return (
    <View style={!last && styles.divided}>
      <PressableScale
        accessibilityLabel={props.spoken ?? label}
        accessibilityRole="switch"
        accessibilityState={{ checked: on, disabled: busy }}
        disabled={busy}
        onPress={onPress}
        ripple={false}
        style={styles.row}
        pressedStyle={styles.pressed}
      >
        <View style={styles.texts}>
          <Text style={styles.label}>{label}</Text>
          {sub ? <Text style={styles.sub}>{sub}</Text> : null}
        </View>
        {waiting ? (
          <Text style={styles.state}>{waiting}</Text>
        ) : (
          <View style={[styles.pill, on && { backgroundColor: color, borderColor: color }]}>
            <Text style={[styles.state, on && styles.on]}>{state}</Text>
          </View>
        )}
      </PressableScale>
    </View>
  );
}

const styles = themedStyles((t) => ({
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, paddingVertical: t.space.md },
  pressed: { borderRadius: 12, backgroundColor: t.pressBg },
  texts: { flex: 1, gap: 2 },
  label: { fontSize: t.font.md, lineHeight: 21, color: t.text },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  pill: {
    minWidth: 52,
    minHeight: 28,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 12,
    backgroundColor: t.bg,
  },
  state: { fontSize: t.font.sm, fontWeight: t.weight.semibold, color: t.textSub },
  on: { color: t.onColor },
}));
