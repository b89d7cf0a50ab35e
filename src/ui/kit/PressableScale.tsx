import { type ReactNode, useState } from 'react';
import type { GestureResponderEvent, PressableProps, StyleProp, ViewStyle } from 'react-native';
import { PressSurface, usePressMotion } from './pressMotion';

type Style = StyleProp<ViewStyle>;

interface PressableScaleProps
  extends Omit<PressableProps, 'children' | 'hitSlop' | 'style' | 'onPress'> {
  children?: ReactNode;
  /** How far beside it a tap still counts. */
  hitSlop?: number;
  /** Called without arguments, so that a function with options of its own can stand here. */
  onPress?: () => void;
  style?: Style | ((state: { pressed: boolean }) => Style);
  pressedStyle?: Style;
  /** The press look: motion, ripple and the role of a button. It gives no vibration. */
  haptic?: boolean;
  ripple?: boolean;
}

const RIPPLE = { color: 'rgba(40,44,63,0.08)', borderless: false };

/** The surface under nearly everything that can be tapped: it shrinks and fades a little while held. */
export function PressableScale({
  children,
  style,
  pressedStyle,
  haptic = true,
  ripple = true,
  disabled = false,
  onPress,
  onPressIn,
  onPressOut,
  ...rest
}: PressableScaleProps) {
  const [pressed, setPressed] = useState(false);
  // A surface that is disabled under the finger hears of no release.
  if (pressed && disabled) setPressed(false);

  const own = typeof style === 'function' ? style({ pressed }) : style;
  const moving = usePressMotion(pressed && haptic, [own, pressed && pressedStyle]);

  function pressIn(event: GestureResponderEvent) {
    setPressed(true);
    onPressIn?.(event);
  }

  function pressOut(event: GestureResponderEvent) {
    setPressed(false);
    onPressOut?.(event);
  }

  return (
    <PressSurface
      accessibilityRole={haptic ? 'button' : undefined}
      android_ripple={haptic && ripple ? RIPPLE : undefined}
      {...rest}
      disabled={disabled}
      onPress={onPress && (() => onPress())}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={moving}
    >
      {children}
    </PressSurface>
  );
}
