import { texts } from '../../dictionary';

/** The note on an uncertain recognition. */
texts('ms.lowconf', {
  textPrefix: ['本机拿不太准（把握 ', 'Not quite sure on this phone (confidence '],
  textSuffix: [
    '%）—— 金额和分类请看一遍再确认',
    '%) — please check the amount and category before confirming',
  ],
  checking: ['云端在看…', 'Cloud is checking…'],
  retryCloud: ['让云端再看一遍', 'Let the cloud check again'],
  cloudOff: [
    '云端识别已关（可在「更多 → 数据与信任」里打开）。',
    'Cloud recognition is off (turn it on under More → Data & trust).',
  ],
});
