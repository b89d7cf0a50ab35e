import { texts } from '../../dictionary';

/** The waiting line, the longer the later. */
texts('chat.wait', {
  t1: ['我在查', 'Looking it up'],
  t2: ['在算这个月的数', 'Adding up this month'],
  t3: ['再等我一下', 'One more moment'],
});
