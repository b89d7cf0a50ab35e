type IntimacyStage = 'cold' | 'warm' | 'close';

/** How well the mascot knows the family, from its score of 0 to 1. */
export function stageOf(score: number): IntimacyStage {
  if (score < 0.3) return 'cold';
  return score < 0.8 ? 'warm' : 'close';
}

/** Her face beside a reply; only one that goes by how well she knows the family shows it. */
export function faceOf({ score, psycheOn }: { score: number; psycheOn: boolean }) {
  return psycheOn ? FACES[stageOf(score)] : 'normal';
}

const FACES = { cold: 'normal', warm: 'attend', close: 'happy' } as const;
