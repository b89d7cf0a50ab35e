import { type Look, PLAIN } from './look';

/** A look in the browser's own words. */
export function lookStyle(look: Look): { opacity: number; transform: string } {
  const { opacity, translateY, scale, scaleX, rotate } = { ...PLAIN, ...look };
  return {
    opacity,
    transform: `translateY(${translateY}px) rotate(${rotate}deg) scale(${scale * scaleX}, ${scale})`,
  };
}
