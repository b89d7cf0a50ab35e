/** Lets a screen reader, for which a hold is no use, activate the orb. */
export function orbActivation(activate: () => void) {
  return {
    accessibilityActions: [{ name: 'activate' }],
    onAccessibilityAction: activate,
  };
}
