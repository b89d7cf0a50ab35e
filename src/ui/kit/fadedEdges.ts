import type { ViewStyle } from 'react-native';

/** What scrolls leaves so much free before its first and after its last thing. */
export const FADE = 16;

/** For a scroll area: what is cut at its foot or at its sides fades there. A phone cuts it. */
export const fadedEdges: Record<'foot' | 'sides', ViewStyle> = { foot: {}, sides: {} };
