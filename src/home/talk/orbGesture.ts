/** One hold ends by itself after this time. */
const HOLD_CAP_MS = 15_000;
/** Travel beyond which a drag means something other than talking. */
const SWIPE_PX = 36;
/** Travel below which the direction is still open. */
const AXIS_SLOP_PX = 12;

export interface OrbGestureHandlers {
  onTalkStart: () => void;
  onTalkEnd: () => void;
  /** The capture is dropped without a word. */
  onTalkCancel: () => void;
  onSwipe: (direction: 'up' | 'right' | 'left') => void;
  /** Horizontal travel of a drag to the left, which pulls out the typing dock. */
  onDragLeft?: (dx: number) => void;
  onDragLeftEnd?: (dx: number, vx: number) => void;
  vibrate: (ms: number) => void;
}

/**
 * Reads one touch on the orb both as a hold to talk and as a gesture. `handlers` is asked at each
 * event, so that the callbacks are always the latest.
 */
export function createOrbGesture(handlers: () => OrbGestureHandlers) {
  /** The touch still counts as a hold: its end will send what was said. */
  let pressing = false;
  let axis: 'h' | 'v' | null = null;
  let draggingLeft = false;
  let cap: ReturnType<typeof setTimeout> | undefined;

  function endHold(send: boolean) {
    if (!pressing) return;
    pressing = false;
    clearTimeout(cap);
    if (send) handlers().onTalkEnd();
    else handlers().onTalkCancel();
  }

  function swipe(direction: 'up' | 'right') {
    handlers().vibrate(20);
    endHold(false);
    handlers().onSwipe(direction);
  }

  function dragLeft(dx: number) {
    handlers().onDragLeft?.(dx);
    if (Math.abs(dx) > SWIPE_PX) endHold(false);
  }

  function finish(send: boolean, dx: number, vx: number) {
    const dragged = draggingLeft;
    axis = null;
    draggingLeft = false;
    endHold(send);
    if (dragged) handlers().onDragLeftEnd?.(dx, vx);
  }

  return {
    grant() {
      pressing = true;
      axis = null;
      draggingLeft = false;
      handlers().vibrate(12);
      handlers().onTalkStart();
      clearTimeout(cap);
      cap = setTimeout(() => {
        if (pressing) handlers().onTalkEnd();
      }, HOLD_CAP_MS);
    },
    move(dx: number, dy: number) {
      if (draggingLeft) return dragLeft(dx);
      if (!pressing) return;
      if (!axis) {
        if (Math.abs(dx) < AXIS_SLOP_PX && Math.abs(dy) < AXIS_SLOP_PX) return;
        axis = Math.abs(dx) >= Math.abs(dy) ? 'h' : 'v';
      }
      if (axis === 'v') {
        if (dy < -SWIPE_PX) swipe('up');
      } else if (dx <= -AXIS_SLOP_PX) {
        draggingLeft = true;
        handlers().vibrate(16);
        dragLeft(dx);
      } else if (dx > SWIPE_PX) {
        swipe('right');
      }
    },
    release: (dx: number, vx: number) => finish(true, dx, vx),
    /** The system took the touch away. */
    terminate: () => finish(false, 0, 0),
    dispose: () => clearTimeout(cap),
  };
}
