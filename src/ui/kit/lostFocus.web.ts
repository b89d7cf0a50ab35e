/** What a key can reach. */
const CONTROLS = 'button, input, textarea, a, [tabindex="0"]';
/** Covered by a layer, or a view that gives way to another. */
const COVERED = '[inert], [aria-hidden="true"]';
/** After a change of the screen, so that a layer which closes has given the focus back itself. */
const SETTLED_MS = 60;
const MOST = 50;

/** What had the focus, the latest first, with the views that were around it. */
let trail: { element: HTMLElement; around: HTMLElement[] }[] = [];

function viewsAround(element: HTMLElement): HTMLElement[] {
  const parent = element.parentElement;
  return parent && parent !== document.body ? [parent, ...viewsAround(parent)] : [];
}

const isInReach = (element: HTMLElement) =>
  element.isConnected &&
  element.getClientRects().length > 0 &&
  !element.closest(COVERED) &&
  !element.matches(':disabled');

/** Not into a field: that would bring up the keyboard of a phone. */
const canGoBackTo = (element: HTMLElement) =>
  isInReach(element) && !element.matches('input, textarea');

const hasControls = (view: HTMLElement) =>
  view.isConnected && [...view.querySelectorAll<HTMLElement>(CONTROLS)].some(isInReach);

/**
 * Gives the focus of something that is gone to what had it before in the same place, or to that place:
 * the next key leads on from there, and a screen reader tells what came up.
 */
export function focusNear(lost: Element): void {
  const place = trail.find(({ element }) => element === lost)?.around.find(hasControls);
  const before = trail.find(
    ({ element }) => (place ?? document.body).contains(element) && canGoBackTo(element),
  );
  const next = before?.element ?? place;
  if (!next) return;
  if (next === place) {
    next.tabIndex = -1;
    next.style.outline = 'none';
  }
  next.focus({ preventScroll: true });
}

/** From now on the focus doesn't fall to the page when what has it goes away. */
export function catchLostFocus(): void {
  // Who presses beside what has the focus takes it away.
  let dropped = false;
  document.addEventListener('pointerdown', ({ target }) => {
    const focused = document.activeElement;
    dropped = focused === document.body || !focused?.contains(target as Node);
  });
  document.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof HTMLElement)) return;
    dropped = false;
    const others = trail.filter(({ element }) => element !== target);
    trail = [{ element: target, around: viewsAround(target) }, ...others].slice(0, MOST);
  });

  let busy: HTMLElement | undefined;
  let isWaiting = false;
  function look() {
    isWaiting = false;
    const lost = trail[0]?.element;
    const isLost = document.activeElement === document.body || lost?.closest(COVERED);
    if (!lost || dropped || !isLost) return;
    if (lost.isConnected && lost.matches(':disabled')) {
      busy = lost;
      return;
    }
    if (!isInReach(lost)) focusNear(lost);
    // What was busy for a moment gets it back; a field that lies there unchanged was left on purpose.
    else if (lost === busy && canGoBackTo(lost)) lost.focus({ preventScroll: true });
    busy = undefined;
  }
  const changes = new MutationObserver(() => {
    if (!isWaiting) setTimeout(look, SETTLED_MS);
    isWaiting = true;
  });
  changes.observe(document.body, {
    childList: true,
    subtree: true,
    attributeFilter: ['disabled', 'inert', 'aria-hidden'],
  });
}
