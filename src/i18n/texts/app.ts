import { texts } from '../dictionary';

/** What stands in place of a screen that can't be drawn. */
texts('app', {
  failed: ['出了点问题', 'Something went wrong'],
  failedSub: [
    '记好的账都还在，重新打开就好。',
    'What you have recorded is safe. Please open the app again.',
  ],
  nothingKept: ['这里什么也存不下', 'Nothing can be kept here'],
  nothingKeptSub: [
    '浏览器不让这个网站存东西。在它的设置里允许这个网站使用 Cookie 和数据，就能进来了。',
    'Your browser lets this site store nothing. Allow it cookies and site data in the settings, and you are in.',
  ],
  again: ['重新打开', 'Open again'],
});
