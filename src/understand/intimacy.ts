type IntimacyStage = 'cold' | 'warm' | 'close';

/** How well the mascot knows the family, from its score of 0 to 1. */
export function stageOf(score: number): IntimacyStage {
  if (score < 0.3) return 'cold';
  return score < 0.8 ? 'warm' : 'close';
}
