import { useEffectEvent, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';

const CLOSE_DY = 120;
/** Layout units per second. */
const CLOSE_VY = 600;
const CLOSE_DX = 90;
const SIDEWAYS = 1.2;

/** A finger that has rested this long before it lets go has no speed, whatever it had before. */
const RESTED_MS = 60;
/** Shorter ways are taps that trembled. */
const SLACK = 4;

interface Pull {
  /** The finger has pulled the sheet down by `dy`. */
  onPull: (dy: number) => void;
  onClose: () => void;
  /** The finger let go without closing. */
  onReturn: () => void;
}

/** Whether letting go after this way, at this speed downwards, closes the sheet. */
export function closesSheet(dx: number, dy: number, speedDown: number): boolean {
  if (Math.abs(dx) > SIDEWAYS * Math.abs(dy)) return Math.abs(dx) > CLOSE_DX;
  return dy > CLOSE_DY || speedDown > CLOSE_VY;
}

/** Makes an area the handle of a sheet: gives the handlers that turn a drag into the calls of `pull`. */
export function useSheetDrag(pull: Pull): GestureResponderHandlers {
  const onMove = useEffectEvent((dx: number, dy: number) => {
    if (dy > Math.abs(dx)) pull.onPull(dy);
  });
  const onRelease = useEffectEvent((dx: number, dy: number, speedDown: number) => {
    if (closesSheet(dx, dy, speedDown)) pull.onClose();
    else pull.onReturn();
  });

  return useState(() => {
    const start = { x: 0, y: 0 };
    let movedAt = 0;
    return PanResponder.create({
      // The way counts from where the finger came down, not from where the drag was recognised.
      onStartShouldSetPanResponderCapture: ({ nativeEvent }) => {
        start.x = nativeEvent.pageX;
        start.y = nativeEvent.pageY;
        return false;
      },
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.hypot(dx, dy) > SLACK,
      onPanResponderMove: (_, { moveX, moveY }) => {
        movedAt = Date.now();
        onMove(moveX - start.x, moveY - start.y);
      },
      onPanResponderRelease: (_, { moveX, moveY, vy }) => {
        const rested = Date.now() - movedAt > RESTED_MS;
        onRelease(moveX - start.x, moveY - start.y, rested ? 0 : vy * 1000);
      },
      onPanResponderTerminate: () => onRelease(0, 0, 0),
    }).panHandlers;
  })[0];
}
