import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { GlideView, useGlide } from '../ui/kit/glide';
import { EASE, SWAP } from '../ui/theme/motion';

interface Props {
  shown: boolean;
  /** Where it comes from and goes to: below its place, or above it when negative. */
  shift?: number;
  /** The share of the whole swap in which it moves. */
  from?: number;
  to?: number;
  children: ReactNode;
}

/** A part of two views that take each other's place: it fades and shifts while the swap runs. */
export function SwapPart({ shown, shift = SWAP.shift, from = 0, to = 1, children }: Props) {
  const opacity = useGlide('opacity', shown ? 1 : 0);
  const offset = useGlide('translateY', shown ? 0 : shift);
  const resting = useRef(shown);

  useLayoutEffect(() => {
    if (shown === resting.current) return;
    resting.current = shown;
    const share = (progress: number) => Math.min(Math.max((progress - from) / (to - from), 0), 1);
    // Hiding plays the same curves backwards.
    const easing = (time: number) => (shown ? share(EASE(time)) : 1 - share(1 - EASE(time)));
    const motion = { duration: SWAP.duration, easing };
    opacity.move(shown ? 1 : 0, motion);
    offset.move(shown ? 0 : shift, motion);
  }, [shown, shift, from, to, opacity, offset]);

  return (
    <GlideView glide={offset}>
      <GlideView glide={opacity}>{children}</GlideView>
    </GlideView>
  );
}
