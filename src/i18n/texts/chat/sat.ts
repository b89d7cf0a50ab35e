import { texts } from '../../dictionary';

/** The helpful and not helpful buttons of a reply. */
texts('chat.sat', {
  up: ['有用', 'Helpful'],
  down: ['没用', 'Not helpful'],
  thanks: ['记下了，谢谢', 'Noted, thank you'],
  fail: ['没记上，稍后再试', "Couldn't save it, try again later"],
});
