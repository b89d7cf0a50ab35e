import { texts } from '../../dictionary';

/** A reminder that rings like a phone call. */
texts('home.call', {
  from: ['糯糯来电', 'Pemmo is calling'],
  due: ['{t} 到点', 'Due at {t}'],
  handle: ['去处理', 'Handle it'],
  later: ['稍后', 'Later'],
});
