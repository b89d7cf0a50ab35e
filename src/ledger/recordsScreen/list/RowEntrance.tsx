import { type ReactNode, useLayoutEffect } from 'react';
import { GlideView, useGlide } from '../../../ui/kit/glide';
import { EASE } from '../../../ui/theme/motion';

const DURATION = 500;
const RISE = 12;
/** Each row moves during this part of the entrance. */
const SPAN = 0.5;
const STEP = 0.05;

/** Lets a row rise into its place, the first ten of a list one after the other. */
export function RowEntrance({ index, children }: { index: number; children: ReactNode }) {
  const look = useGlide('opacity', 0);
  const place = useGlide('translateY', RISE);

  useLayoutEffect(() => {
    const begin = Math.min(STEP * index, 1 - SPAN);
    const easing = (time: number) => Math.min(Math.max((EASE(time) - begin) / SPAN, 0), 1);
    look.move(1, { duration: DURATION, easing });
    place.move(0, { duration: DURATION, easing });
  }, [index, look, place]);

  return (
    <GlideView glide={look}>
      <GlideView glide={place}>{children}</GlideView>
    </GlideView>
  );
}
