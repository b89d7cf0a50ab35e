import { texts } from '../../dictionary';

/** Hints while the user pauses in typing. */
texts('chat.typing', {
  hint1: ['我在呢，慢慢想', "I'm here — take your time"],
  hint2: ['不着急，我等着', "No rush, I'll wait"],
  hint3: ['想到哪说到哪', 'Just say it as it comes'],
  dismiss: ['收起', 'Dismiss'],
});
