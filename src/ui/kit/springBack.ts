import type { Motion } from './glide';

const DAMPING = 20;
const STIFFNESS = 220;
const MASS = 0.9;

const decay = DAMPING / (2 * MASS);
const swing = Math.sqrt(STIFFNESS / MASS - decay ** 2);
/** By then the spring is within a thousandth of its rest. */
const duration = (Math.log(1000) / decay) * 1000;

/** The way back of a sheet that was dragged and not closed: a spring that passes its rest a little. */
export const SPRING_BACK: Motion = {
  duration,
  easing: (time) => {
    const seconds = (time * duration) / 1000;
    const wave = Math.cos(swing * seconds) + (decay / swing) * Math.sin(swing * seconds);
    return 1 - Math.exp(-decay * seconds) * wave;
  },
};
