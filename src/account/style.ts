import type { StyleSpec } from '../../contract/assistant';
import { request } from '../core/net/client';
import { PALETTES } from '../ui/theme/palettes';

/** What the server can answer to somebody's wish for how the app looks. */
export const STYLE_ENUMS = {
  PALETTE_KEYS: PALETTES.map(({ key }) => key),
  CARD_RADII: [8, 14, 18, 24],
  DENSITIES: ['compact', 'cozy'],
  MOTIONS: ['calm', 'normal'],
  ILLUSTRATIONS: ['paper', 'flat', 'soft'],
} as const;

const DEFAULT_NOTE = '默认就好';
const LONGEST_NOTE = 16;

/** Asks for the look that fits a sentence of 2 to 60 characters. */
export const fetchStyleSpec = (text: string) => request('POST /style/direct', { body: { text } });

/** The answer once each of its values is known here, else null; a note that can't be shown is replaced. */
export function validateStyleSpec(answer: unknown): StyleSpec | null {
  if (typeof answer !== 'object' || answer === null) return null;
  const spec = answer as Partial<Record<keyof StyleSpec, unknown>>;
  const { PALETTE_KEYS, CARD_RADII, DENSITIES, MOTIONS, ILLUSTRATIONS } = STYLE_ENUMS;
  const paletteKey = PALETTE_KEYS.find((key) => key === spec.paletteKey);
  const cardRadius = CARD_RADII.find((radius) => radius === Number(spec.cardRadius));
  const density = DENSITIES.find((name) => name === spec.density);
  const motion = MOTIONS.find((name) => name === spec.motion);
  const illustration = ILLUSTRATIONS.find((name) => name === spec.illustration);
  if (!paletteKey || !cardRadius || !density || !motion || !illustration) return null;
  const note = noteOf(spec.note);
  return {
    paletteKey,
    cardRadius,
    density,
    motion,
    illustration,
    note,
    fallback: spec.fallback === true,
  };
}

function noteOf(note: unknown): string {
  const text = typeof note === 'string' ? note.trim() : '';
  const fits = text !== '' && text.length <= LONGEST_NOTE && !/[0-9０-９\r\n]/.test(text);
  return fits ? text : DEFAULT_NOTE;
}
