import { useEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import { ANIM_ON } from '../theme/motion';
import { lookStyle } from './browserLook';
import type { SwingProps } from './Swing';

// Played by the browser itself: a loop that never ends must cost the app nothing.
export function Swing(props: SwingProps) {
  const { from, to, duration, turning = false, wait = 0, style, ...rest } = props;
  const view = useRef<View>(null);
  const frames = JSON.stringify([lookStyle(from), lookStyle(to)]);

  useEffect(() => {
    if (!ANIM_ON) return;
    // In the browser a view is its element.
    const element = view.current as unknown as HTMLElement;
    const rounds = element.animate(JSON.parse(frames), {
      duration: turning ? duration : duration / 2,
      easing: turning ? 'linear' : 'ease-in-out',
      direction: turning ? 'normal' : 'alternate',
      iterations: Number.POSITIVE_INFINITY,
      delay: wait,
    });
    return () => rounds.cancel();
  }, [frames, duration, turning, wait]);

  return <View {...rest} ref={view} style={[style, lookStyle(from) as unknown as ViewStyle]} />;
}
