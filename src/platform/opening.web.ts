import { ANIM_ON, EASE_CSS } from '../ui/theme/motion';

const MOVE = { duration: 360, easing: EASE_CSS };

/** The opening mascot goes to where the first screen has it, so there is never more than one. */
export function endOpening(): void {
  const opening = document.getElementById('opening');
  if (!opening) return;
  const drawing = `#root svg[viewBox="${opening.getAttribute('viewBox')}"]`;
  const mascot = document.querySelector(drawing);
  const from = opening.getBoundingClientRect();
  const to = mascot?.getBoundingClientRect();
  if (!to?.width || !ANIM_ON) {
    opening.remove();
    return;
  }
  const x = to.left + to.width / 2 - from.left - from.width / 2;
  const y = to.top + to.height / 2 - from.top - from.height / 2;
  const there = `translate(${x}px, ${y}px) scale(${to.width / from.width})`;
  mascot?.animate({ visibility: ['hidden', 'hidden'] }, MOVE);
  opening.animate({ transform: ['none', there] }, MOVE).finished.then(() => opening.remove());
}
