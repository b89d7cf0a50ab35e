import { texts } from '../../dictionary';

/** The card that sets up accounts. */
texts('ms.acct', {
  createFailed: ['没建上，稍后再说', "Couldn't create it, try later"],
  title: ['这笔从哪儿出的？', 'Where did this come from?'],
  sub: [
    '选一次，以后默认从这儿出。也可以先不选。',
    'Pick once and it becomes the default. You can also skip.',
  ],
  titleIn: ['这笔存到哪儿了？', 'Where did this go?'],
  subIn: [
    '选一次，以后默认用这个账户。也可以先不选。',
    'Pick once and it becomes the default. You can also skip.',
  ],
  skip: ['先不选', 'Skip'],
  balTitle: ['现在还剩多少？', 'How much is in it now?'],
  balSub: [
    '不知道就跳过；以后记账会慢慢记准。',
    'Skip if unsure — it will get accurate as you record.',
  ],
  balPlaceholder: ['例如 3000（欠着就填负数）', 'e.g. 3000 (negative if owed)'],
  balSave: ['存上', 'Save'],
  balSkip: ['跳过，以后再说', 'Skip for now'],
  balInvalid: ['这个数不对，再看看', "That number doesn't look right"],
  balFailed: ['余额没存上，可以重试或跳过', "Balance didn't save — retry or skip"],
});
