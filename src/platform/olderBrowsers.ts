/**
 * Small functions that browsers of 2021 lack; imported before everything else that runs in one. A
 * browser that lacks more is told so by `public/tooOld.js`.
 */

type Test<T> = (item: T, index: number, list: ArrayLike<T>) => unknown;

/** As in the standard, for lists, texts and typed lists alike. */
export const standIns = {
  at<T>(this: ArrayLike<T>, index: number): T | undefined {
    // Drops the fraction towards zero and turns NaN into 0. With five items, -1.9 becomes -1 and
    // reads index 4; -6 ends at index -1, which holds nothing, so the result is undefined.
    const whole = Math.trunc(index) || 0;
    return this[whole < 0 ? this.length + whole : whole];
  },
  findLastIndex<T>(this: ArrayLike<T>, test: Test<T>): number {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index] as T, index, this)) index -= 1;
    // It is -1 when nothing matches or the list is empty; `findLast` relies on that, since reading
    // index -1 gives undefined.
    return index;
  },
  findLast<T>(this: ArrayLike<T>, test: Test<T>): T | undefined {
    return this[standIns.findLastIndex.call(this, test as Test<unknown>)];
  },
  toReversed<T>(this: readonly T[]): T[] {
    // `reverse` works in place, so it gets a copy; sorting and splicing below do likewise.
    return Array.from(this).reverse();
  },
  toSorted<T>(this: readonly T[], compare?: (a: T, b: T) => number): T[] {
    return Array.from(this).sort(compare);
  },
  toSpliced<T>(this: readonly T[], ...change: [start: number, count: number, ...items: T[]]): T[] {
    const copy = Array.from(this);
    copy.splice(...change);
    return copy;
  },
  with<T>(this: readonly T[], index: number, value: T): T[] {
    const copy = Array.from(this);
    copy[index < 0 ? copy.length + index : index] = value;
    return copy;
  },
  // Looks for the property itself, not its value: a key holding undefined counts, an inherited
  // `toString` doesn't.
  hasOwn: (object: object, key: PropertyKey) =>
    Object.getOwnPropertyDescriptor(object, key) !== undefined,
  randomUUID() {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    // The marks of a random id.
    bytes[6] = ((bytes[6] ?? 0) & 0x0f) | 0x40;
    // Keeps the low six bits and sets the top two to 10, so 0xff becomes 0xbf and the fourth group
    // starts with 8, 9, a or b.
    bytes[8] = ((bytes[8] ?? 0) & 0x3f) | 0x80;
    const text = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    return text.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
  },
  timeout(ms: number): AbortSignal {
    const controller = new AbortController();
    setTimeout(() => controller.abort(), ms);
    return controller.signal;
  },
};

function fill(place: object, names: readonly (keyof typeof standIns)[]) {
  for (const name of names) {
    // What the browser has itself, inherited or own, stays in place.
    if (name in place) continue;
    // Properties defined this way aren't enumerable, so a `for...in` over a list doesn't come
    // across them.
    Object.defineProperty(place, name, {
      value: standIns[name],
      writable: true,
      configurable: true,
    });
  }
}

// The prototype of `Uint8Array` is the constructor that all typed lists share, so one filling
// reaches every kind.
for (const list of [Array, Object.getPrototypeOf(Uint8Array)]) {
  fill(list.prototype, ['at', 'findLast', 'findLastIndex']);
}
fill(Array.prototype, ['toReversed', 'toSorted', 'toSpliced', 'with']);
fill(String.prototype, ['at']);
fill(Object, ['hasOwn']);
fill(crypto, ['randomUUID']);
fill(AbortSignal, ['timeout']);

/** What a layer covers is out of reach of the keyboard, too. */
function fillInert() {
  // The property only mirrors the attribute, which the focus listener below looks for.
  Object.defineProperty(HTMLElement.prototype, 'inert', {
    get(this: HTMLElement) {
      return this.hasAttribute('inert');
    },
    set(this: HTMLElement, isInert: boolean) {
      this.toggleAttribute('inert', isInert);
    },
    configurable: true,
  });
  // `focusin` bubbles, unlike `focus`, so one listener on the document hears of elements added
  // later, too.
  document.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && target.closest('[inert]')) target.blur();
  });
}

// Workers have no elements.
if ('HTMLElement' in globalThis && !('inert' in HTMLElement.prototype)) fillInert();
