const FADE_MS = 200;

export function endOpening(): void {
  const opening = document.getElementById('opening');
  const fade = opening?.animate({ opacity: [1, 0] }, FADE_MS);
  fade?.finished.then(() => opening?.remove());
}
