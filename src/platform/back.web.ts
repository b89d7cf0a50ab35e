// A back step of the browser leaves the app unless the page has history of its own. So the history
// holds one entry for each step that the app can go back. One entry for all, renewed after each step,
// would not do: browsers skip entries that are added while nobody touches the page.

let wanted = 0;
let held = stepsIn(history.state);
let travelling = false;
let settling: ReturnType<typeof setTimeout> | undefined;

function stepsIn(state: { backSteps?: number } | null): number {
  return state?.backSteps ?? 0;
}

/** Safari ends the composing before it tells of the key that did so; only the key's code says it then. */
const ofInputMethod = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;

/** Calls `press` at each back step of the browser and at each press of Escape. */
export function listenForBack(press: () => boolean): void {
  window.addEventListener('popstate', ({ state }) => {
    const gone = travelling ? 0 : held - stepsIn(state);
    travelling = false;
    held = stepsIn(state);
    for (let step = 0; step < gone; step += 1) press();
    settleSoon();
  });
  // Text fields keep their keys to themselves, so the key is taken on its way down to them. While a
  // word is being composed, Escape belongs to the input method.
  window.addEventListener(
    'keydown',
    (event) => {
      if (event.key === 'Escape' && !event.repeat && !ofInputMethod(event)) press();
    },
    true,
  );
  settleSoon();
}

/** Says how many presses the app would take now. */
export function setBackSteps(count: number): void {
  wanted = count;
  settleSoon();
}

/** One layer that takes the place of another leaves the history alone. */
function settleSoon() {
  clearTimeout(settling);
  settling = setTimeout(settle);
}

function settle() {
  if (travelling) return;
  while (held < wanted) {
    held += 1;
    history.pushState({ backSteps: held }, '');
  }
  if (held > wanted) {
    travelling = true;
    history.go(wanted - held);
  }
}
