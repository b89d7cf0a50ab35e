import { useState } from 'react';
import { Animated, type ViewProps } from 'react-native';

export interface Motion {
  duration: number;
  easing: (time: number) => number;
}

export type Property = 'translateX' | 'translateY' | 'scale' | 'opacity';

/** How far one view is shifted, how large or how opaque it is, moved without work of the app for each frame. */
export interface Glide {
  /** Puts the view there at once; a motion under way ends without its `done`. */
  put: (to: number) => void;
  /** Moves the view there from where it is, then calls `done`, unless something comes between. */
  move: (to: number, motion: Motion, done?: () => void) => void;
  style: object;
}

function createGlide(property: Property, start: number): Glide {
  const value = new Animated.Value(start);
  return {
    put: (to) => value.setValue(to),
    move(to, motion, done) {
      Animated.timing(value, { ...motion, toValue: to, useNativeDriver: true }).start(
        ({ finished }) => {
          if (finished) done?.();
        },
      );
    },
    style: property === 'opacity' ? { opacity: value } : { transform: [{ [property]: value }] },
  };
}

/** The motion of one `GlideView`, which starts at `start`. */
export function useGlide(property: Property, start: number): Glide {
  return useState(() => createGlide(property, start))[0];
}

export function GlideView({ glide, style, ...rest }: ViewProps & { glide: Glide }) {
  return <Animated.View {...rest} style={[style, glide.style]} />;
}
