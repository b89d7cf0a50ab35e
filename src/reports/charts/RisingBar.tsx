import { type ReactNode, useEffectEvent, useLayoutEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { ANIM_ON, EASE } from '../../ui/theme/motion';

const GROWTH_MS = 500;
const STEP_MS = 40;

interface RisingBarProps {
  height: number;
  /** Its place in the chart: each bar starts a little after the one before it. */
  place?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bar that grows from its foot when it first shows; a new height shows at once. */
export function RisingBar({ height, place = 0, style, children }: RisingBarProps) {
  const offset = useGlide('translateY', 0);
  const rise = useEffectEvent(() => {
    if (!ANIM_ON) return;
    const wait = STEP_MS * place;
    const duration = GROWTH_MS + wait;
    offset.put(height);
    offset.move(0, {
      duration,
      easing: (time) => EASE(Math.max(0, time * duration - wait) / GROWTH_MS),
    });
  });
  useLayoutEffect(() => rise(), []);
  // It comes up from behind its own edge, which costs no layout while it moves.
  return (
    <View style={[{ height, overflow: 'hidden' }, style]}>
      <GlideView glide={offset} style={{ height }}>
        {children}
      </GlideView>
    </View>
  );
}
