import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import type { Motion, Property } from './glide';

interface Glide {
  put: (to: number) => void;
  move: (to: number, motion: Motion, done?: () => void) => void;
  /** The ref of the view that moves. */
  attach: (view: View | null) => void;
}

/** The browser draws straight lines between the steps of a curve; more would not be seen. */
const STEPS = 24;

// Played by the browser itself, so that a screen which is still being filled doesn't hold it up.
function createGlide(property: Property, start: number): Glide {
  let element: HTMLElement | null = null;
  let resting = start;
  let running: { animation: Animation; valueAt: (time: number) => number } | null = null;

  function frame(value: number) {
    if (property === 'opacity') return { opacity: String(value) };
    return { transform: `${property}(${value}${property === 'scale' ? '' : 'px'})` };
  }

  function stop(): number {
    const value = running?.valueAt(Number(running.animation.currentTime)) ?? resting;
    running?.animation.cancel();
    running = null;
    return value;
  }

  function put(to: number) {
    stop();
    resting = to;
    if (element) Object.assign(element.style, frame(to));
  }

  return {
    put,
    move(to, { duration, easing }, done) {
      const from = stop();
      put(to);
      if (!element) return;
      const valueAt = (time: number) => from + (to - from) * easing(Math.min(time / duration, 1));
      const frames = Array.from({ length: STEPS + 1 }, (_, step) =>
        frame(valueAt((step / STEPS) * duration)),
      );
      const animation = element.animate(frames, { duration });
      running = { animation, valueAt };
      animation.onfinish = () => {
        running = null;
        done?.();
      };
    },
    attach(view) {
      if (!view) stop();
      // In the browser a view is its element.
      element = view as HTMLElement | null;
      if (element) Object.assign(element.style, frame(resting));
    },
  };
}

export function useGlide(property: Property, start: number): Glide {
  return useState(() => createGlide(property, start))[0];
}

export function GlideView({ glide, ...rest }: ViewProps & { glide: Glide }) {
  return <View {...rest} ref={glide.attach} />;
}
