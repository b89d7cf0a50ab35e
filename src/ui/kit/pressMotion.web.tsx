import type { ReactNode } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { EASE_CSS, PRESS } from '../theme/motion';

interface PressSurfaceProps extends Omit<PressableProps, 'children' | 'hitSlop'> {
  children?: ReactNode;
  hitSlop?: number;
}

/**
 * On a button, browsers pass over `selected` and `checked`: one that is chosen or not is pressed to them.
 * They know no `hitSlop` either: an unseen part of the control takes what falls beside it.
 */
export function PressSurface(props: PressSurfaceProps) {
  const { accessibilityState, hitSlop = 0, children, ...rest } = props;
  const { selected, checked = selected, ...state } = accessibilityState ?? {};
  const isToggle = rest.accessibilityRole === 'button' && checked !== undefined;
  // The phone's type doesn't know the browser's word.
  const chosen: object = isToggle ? { 'aria-pressed': checked } : {};
  return (
    <Pressable {...rest} {...chosen} accessibilityState={isToggle ? state : accessibilityState}>
      {hitSlop > 0 && <View style={{ position: 'absolute', inset: -hitSlop }} />}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  shrinking: {
    transitionProperty: 'scale, opacity',
    transitionDuration: `${PRESS.in}ms`,
    transitionTimingFunction: EASE_CSS,
  } as ViewStyle,
  // The damped spring of the phone, as the nearest curve.
  springingBack: {
    transitionProperty: 'scale, opacity',
    transitionDuration: '300ms',
    transitionTimingFunction: 'cubic-bezier(0.3, 0.25, 0.25, 1.15)',
  } as ViewStyle,
});

/** The style with the press motion over it: while held, the surface shrinks and fades from what it is. */
export function usePressMotion(held: boolean, style: StyleProp<ViewStyle>): StyleProp<ViewStyle> {
  if (!held) return [styles.springingBack, style];
  const { opacity } = StyleSheet.flatten(style) ?? {};
  const full = typeof opacity === 'number' ? opacity : 1;
  // The browser's own property `scale` leaves the caller's transform in force.
  const pressed = { opacity: full * PRESS.opacity, scale: String(PRESS.scale) };
  return [styles.shrinking, style, pressed];
}
