import { texts } from '../../dictionary';

/** The celebration of a balance that turned positive. */
texts('ms.ach', {
  closeA11y: ['收起成就时刻', 'Close this moment'],
  eyebrow: ['成就时刻', 'A milestone'],
  title: ['这个月，翻过来了', 'This month, you turned it around'],
  caption: [
    '从负数到有结余，是一家人一起攒出来的。',
    'From below zero to money left over — your family saved it together.',
  ],
  acceptA11y: ['收下这一刻并关闭', 'Keep this moment and close'],
  accept: ['收下这一刻', 'Keep this moment'],
});
