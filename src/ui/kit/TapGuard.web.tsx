import { type ReactNode, useEffect } from 'react';
import { isSamePlace, SEEN_MS } from './haste';

/** Whoever waits for longer has taken the finger away. */
const WATCHED_MS = 10_000;
const LOOK_MS = 50;

const TOUCH = ['touchstart', 'touchmove', 'touchend', 'touchcancel', 'mouseup'];
/** What the browser makes of a tap. */
const CLICK = ['mousedown', 'click'] as const;
const CONTROLS = 'a, button, input, textarea, [tabindex]';
/** A field, or a choice that the next tap changes again: nothing is stored or deleted by it. */
const HARMLESS = 'input, textarea, [aria-pressed], [role="radio"], [role="checkbox"], [role="tab"]';

/** Where a tap came down, and what lies there. */
interface Place {
  x: number;
  y: number;
  tappedAt: number;
  control: Element | null;
  says: string;
  /** From then on what lies there takes taps again. */
  readyAt: number;
}

function whatLiesAt(x: number, y: number): Pick<Place, 'control' | 'says'> {
  const hit = document.elementFromPoint(x, y);
  const control = hit?.closest(CONTROLS) ?? hit;
  // A button that asks once more, in other words, is another button; so is one that now closes again
  // what it has opened.
  const says =
    control instanceof HTMLButtonElement
      ? `${control.textContent} ${control.getAttribute('aria-expanded')}`
      : '';
  return { control, says };
}

const isHarmless = ({ control }: Place) => control?.matches(HARMLESS) === true;

function guardTaps(): () => void {
  let place: Place | null = null;
  let watching: ReturnType<typeof setInterval> | undefined;
  let inHaste = false;
  let byMouse = false;

  function forget() {
    clearInterval(watching);
    place = null;
  }

  function look() {
    if (!place) return;
    const now = performance.now();
    if (now - place.tappedAt > WATCHED_MS) return forget();
    const { control, says } = whatLiesAt(place.x, place.y);
    if (control === place.control && says === place.says) return;
    place = { ...place, control, says, readyAt: now + SEEN_MS };
  }

  function comeDown(event: PointerEvent) {
    // The time at which the finger came down: a busy phone hears of it late.
    const { clientX: x, clientY: y, timeStamp: tappedAt } = event;
    look();
    byMouse = event.pointerType === 'mouse';
    inHaste =
      place !== null &&
      tappedAt < place.readyAt &&
      isSamePlace(place, { x, y }) &&
      !isHarmless(place);
    if (inHaste) return;
    forget();
    place = { x, y, tappedAt, ...whatLiesAt(x, y), readyAt: 0 };
    watching = setInterval(look, LOOK_MS);
  }

  function hold(event: Event) {
    if (inHaste && !byMouse) event.stopPropagation();
  }

  function isMeant(click: MouseEvent): boolean {
    // Keyboards and screen readers click without a pointer.
    if (click.detail === 0) return true;
    // A mouse shows where it points; only the second half of its double click comes unseen.
    if (inHaste) return byMouse && click.detail === 1;
    // What opened while the finger was down gets neither the click that follows nor the focus.
    look();
    return !place?.readyAt || isHarmless(place);
  }

  function sift(click: MouseEvent) {
    if (isMeant(click)) return;
    click.stopPropagation();
    click.preventDefault();
  }

  const listening = new AbortController();
  const first = { capture: true, passive: true, signal: listening.signal };
  window.addEventListener('pointerdown', comeDown, first);
  // The finger scrolls: what lies under it afterwards, it has brought there.
  window.addEventListener('pointercancel', forget, first);
  for (const part of TOUCH) window.addEventListener(part, hold, first);
  for (const part of CLICK) window.addEventListener(part, sift, { ...first, passive: false });
  return () => {
    listening.abort();
    forget();
  };
}

export function TapGuard({ children }: { children: ReactNode }) {
  useEffect(guardTaps, []);
  return children;
}
