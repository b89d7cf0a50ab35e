/** Lets the keyboard, and a screen reader through it, activate the orb. */
export function orbActivation(activate: () => void) {
  return {
    tabIndex: 0 as const,
    onKeyDown(event: { key: string; preventDefault: () => void }) {
      if (event.key !== 'Enter' && event.key !== ' ') return;
      event.preventDefault();
      activate();
    },
  };
}
