import { texts } from '../../dictionary';

/** The card of a sentence for which the place isn't built yet. */
texts('home.kept', {
  title: ['先记着的一件事', 'Something to take care of'],
  note: [
    '听懂了，这件事我还不会办。话先替你收着，不会丢。',
    "I understood, but can't do this one yet. I'll keep your words safe.",
  ],
  keep: ['先收着', 'Keep it'],
  drop: ['不用了', 'No need'],
});
