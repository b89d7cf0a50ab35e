import { useEffectEvent, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';

const SLOP = 8;
/** A finger that has rested this long before it lets go has no speed, whatever it had before. */
const RESTED_MS = 60;

interface Drag {
  /** The finger has gone down by `dy`. */
  onDrag: (dy: number) => void;
  /** It let go; `speedDown` is in points per millisecond. */
  onEnd: (dy: number, speedDown: number) => void;
}

/** Whether a panel closes when it is let go after this way, at this speed downwards. */
export const closesPanel = (dy: number, speedDown: number, height: number) =>
  dy > 0.25 * height || speedDown > 0.5;

/** The handlers of an area that can be dragged down, and pressed everywhere all the same. */
export function useDragDown(drag: Drag): GestureResponderHandlers {
  const onMove = useEffectEvent((dy: number) => drag.onDrag(dy));
  const onEnd = useEffectEvent((dy: number, speedDown: number) => drag.onEnd(dy, speedDown));
  return useState(() => {
    let movedAt = 0;
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > SLOP && dy > Math.abs(dx),
      onPanResponderMove(_, { dy }) {
        movedAt = Date.now();
        if (dy > 0) onMove(dy);
      },
      onPanResponderRelease: (_, { dy, vy }) =>
        onEnd(dy, Date.now() - movedAt > RESTED_MS ? 0 : vy),
      onPanResponderTerminate: () => onEnd(0, 0),
    }).panHandlers;
  })[0];
}
