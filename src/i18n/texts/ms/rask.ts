import { texts } from '../../dictionary';

/** The card that asks for a reminder's missing day, time or person. */
texts('ms.rask', {
  header: ['糯糯 · 还差一点', 'Pemmo · Almost there'],
  oneThing: ['一件事', 'Something to do'],
  filledPrefix: ['已填：', 'Filled in: '],
  noTime: ['还没填时间', 'No time yet'],
  askWhat: ['提醒什么事？', 'What is it about?'],
  whatPlaceholder: ['比如：交电费', 'Such as: pay the power bill'],
  next: ['接着', 'Next'],
  askDate: ['哪天？', 'Which day?'],
  askTime: ['几点？', 'What time?'],
  askWho: ['谁来做？', 'Who does it?'],
  otherDate: ['其它日期…', 'Other date…'],
  otherTime: ['其它时刻…', 'Other time…'],
  me: ['我', 'Me'],
  cancel: ['先不记', 'Not now'],
});
