import { texts } from '../dictionary';

/** How well the mascot knows this home, in the home header. */
texts('fam', {
  new: ['刚认识', 'Just met'],
  familiar: ['越用越熟', 'Getting closer'],
});
