import { texts } from '../../dictionary';

/** The monthly growth report. */
texts('ms.growth', {
  title: ['成长月报', 'Growth report'],
  intro: [
    '只写这个月真发生过的事：你教过她的、她记住的、答应你的、没做对的。默认关，你自己打开才生成。',
    'Only what actually happened this month: what you taught her, what she remembered, what she promised, what she got wrong. Off by default — nothing is generated until you turn it on.',
  ],
  toggle: ['成长月报', 'Growth report'],
  on: ['开', 'On'],
  off: ['关', 'Off'],
  offHint: [
    '打开后每月生成一份；只写真实发生过的事，不邀功、不催。',
    'Turn it on to get one report a month — only real events, no bragging, no nudging.',
  ],
  empty: ['这个月还没有可写的', 'Nothing to report this month yet'],
  emptyHint: [
    '有过几次纠正、承诺或确认过的画像之后，这里会慢慢有内容。',
    'After a few corrections, promises, or confirmed tags, this will fill in.',
  ],
  learned: ['这个月我学会的', 'What she learned this month'],
  learnedLine: ['你教我的', 'You taught me'],
  changed: ['这个月我改掉的', 'What she stopped doing this month'],
  remembered: ['我记住的', 'What she remembers'],
  promised: ['答应你的', 'What she promised you'],
  missed: ['我没做对的', 'What she got wrong'],
  loadFailed: ['加载失败', 'Failed to load'],
  retry: ['重试', 'Retry'],
  offline: ['没连上网，先看本地的。', 'Offline — showing what is on this phone.'],
  saving: ['保存中…', 'Saving…'],
  saveFailed: ['没保存上，稍后再试', "Couldn't save. Try again later."],
  monthLabel: ['{y} 年 {m} 月', '{m}/{y}'],
  kicker: ['她交的作业 · 只写发生过的', 'Her homework · only what happened'],
  optinBtn: ['让她写给我看', 'Let her write it for me'],
  sampleTitle: ['她会记下什么（示意）', 'What she would write (example)'],
  sample1: ['你教我的「楼下那家」→ 餐饮', 'You taught me "the place downstairs" → Dining'],
  sample2: [
    '我记住的：不吃香菜 · 周三孩子有辅导班',
    'What I remember: no cilantro · tutoring on Wednesday',
  ],
  sample3: ['答应你的：共 6 件，做到 5 件', 'Promised you: 6 in total, 5 kept'],
  notFinished: ['这个月还没过完，先不写。', "This month isn't over — nothing written yet."],
  noNudge: [
    '不拿「没内容」催你：没有就是没有。',
    'No nudging about "no content": nothing is nothing.',
  ],
  more: ['还有 {n} 条', '{n} more'],
  promisedLine: [
    '共 {t} 件 · 做到 {d} 件 · 撤回 {w} 件',
    '{t} in total · {d} kept · {w} withdrawn',
  ],
  missedCorrectionsLine: ['你纠正过我 {n} 次', 'You corrected her {n} time[s]'],
  missedOverdueLine: ['到期没做到 {n} 件', '{n} promise[s] overdue'],
  missedNote: [
    '不用解释，看到了就记下；下个月看有没有少一点。',
    'No explanation needed — it is recorded. See if it is fewer next month.',
  ],
  sourceTitle: ['这一页怎么来的', 'Where this page comes from'],
  sourceBody: [
    '每一行都来自已经发生过的事：说法映射、确认过的画像、目标、承诺与纠正次数。没有推测，也没有「她会努力」这种话。',
    'Every line comes from something that already happened: phrase mappings, confirmed tags, goals, promises and corrections. No guesses, no "she will try harder".',
  ],
  footer: [
    '这些内容都能在「糯糯的记忆」里改或删。',
    "You can edit or delete any of this in Pemmo's memories.",
  ],
});
