/** A tint over the home frame for a part of the day. */
interface SkyOverlay {
  name: string;
  overlay: string;
  isNight: boolean;
}

const NIGHT: SkyOverlay = {
  name: '戌亥子丑寅·夜',
  overlay: 'rgba(28,38,76,0.08)',
  isNight: true,
};

/** Each part lasts from its hour to the next; before the first it is night. */
const DAY_PARTS: readonly (SkyOverlay & { from: number })[] = [
  { from: 5, name: '卯·清晨', overlay: 'rgba(122,160,200,0.06)', isNight: false },
  { from: 7, name: '辰巳·上午', overlay: 'rgba(255,255,255,0)', isNight: false },
  { from: 11, name: '午·正午', overlay: 'rgba(255,208,140,0.05)', isNight: false },
  { from: 13, name: '未申·下午', overlay: 'rgba(255,196,128,0.05)', isNight: false },
  { from: 17, name: '酉·黄昏', overlay: 'rgba(255,158,88,0.10)', isNight: false },
  { from: 19, ...NIGHT },
];

/** The tint of an hour, 0 to 23. */
export function skyOverlay(hour: number): SkyOverlay {
  return DAY_PARTS.findLast((part) => part.from <= hour) ?? NIGHT;
}
