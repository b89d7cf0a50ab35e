import { texts } from '../../dictionary';

/** The yearbook. */
texts('pg.yearbook', {
  title: ['年报 · 记忆册', 'Yearbook'],
  sample: ['样品', 'Sample'],
  sampleReal: ['你的这一年', 'Your year'],
  familyFallback: ['我家', 'My home'],
  coverSub: ['这一年，账都在这儿。', 'Your year, all in one place.'],
  loadFailed: [
    '有块没拉到，下面只显示拉到的。',
    'Some parts failed to load; only what loaded is shown.',
  ],
  expense: ['支出', 'Spent'],
  income: ['收入', 'Income'],
  balance: ['结余', 'Left over'],
  noData: ['—', '—'],
  trendUnloaded: [
    '月度走势没拉到，这次先不画。',
    "Couldn't load the monthly trend, so it isn't drawn this time.",
  ],
  sampleNote: [
    '上面是示例数据（你家今年还没有账）。',
    'The figures above are sample data — your home has no entries this year yet.',
  ],
  memTitle: ['这一年，她记得的', 'What she remembered this year'],
  memUnloaded: ['没拉到。', "Couldn't load."],
  memEmpty: ['还没有学会什么。', 'Nothing learned yet.'],
});
