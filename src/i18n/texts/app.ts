import { texts } from '../dictionary';

/** What stands in place of a screen that can't be drawn. */
texts('app', {
  failed: ['出了点问题', 'Something went wrong'],
  failedSub: [
    '记好的账都还在，重新打开就好。',
    'What you have recorded is safe. Please open the app again.',
  ],
  again: ['重新打开', 'Open again'],
});
