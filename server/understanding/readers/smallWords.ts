/** English words that never name a thing: what a sentence is about stands between them. */
export const SMALL_WORDS = [
  "(?:i|we|you|he|she|it|they|that|this|there)(?:'(?:m|s|re|d|ve|ll))?|me|us|them",
  "(?:is|are|was|were|do|does|did|has|have|ca|wo|need|should|could|would)n'?t|is|are|was|were|be|been|do|does|did|done|has|have|had|can|could|will|would|should",
  'please|pls|thanks|sorry|just|now|again|then|already|still|only|instead|actually|rather|no more|not?',
].join('|');

/** Those that can also stand within a name, as in tin of paint. */
export const JOINING_WORDS =
  'the|an?|my|our|your|his|her|their|and|or|by|on|in|at|of|for|from|to|with|as|so|but';
