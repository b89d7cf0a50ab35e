import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { Glide, Motion } from './glide';

interface Passage {
  visible: boolean;
  enter: Motion;
  leave: Motion;
  /** What moves, and its value while the layer is away and while it is in place. */
  parts: readonly { glide: Glide; away: number; there: number }[];
  /** Called once the layer has left the screen; a layer that comes back on its way out doesn't call it. */
  onClosed?: () => void;
}

/**
 * Moves a layer in when it turns visible and out afterwards, from wherever it is at that moment.
 * Gives whether the layer is to be drawn.
 */
export function usePassage({ visible, enter, leave, parts, onClosed }: Passage): boolean {
  const [drawn, setDrawn] = useState(visible);
  if (visible && !drawn) setDrawn(true);
  const away = useRef(!visible);

  const close = useEffectEvent(() => {
    away.current = true;
    setDrawn(false);
    onClosed?.();
  });

  const pass = useEffectEvent((isVisible: boolean) => {
    if (isVisible) {
      // The window may have another size than at the last time.
      if (away.current) for (const part of parts) part.glide.put(part.away);
      away.current = false;
      for (const part of parts) part.glide.move(part.there, enter);
    } else if (!away.current) {
      for (const [index, part] of parts.entries()) {
        part.glide.move(part.away, leave, index === 0 ? () => close() : undefined);
      }
    }
  });

  useLayoutEffect(() => pass(visible), [visible]);
  return drawn;
}
