import { texts } from '../../dictionary';

/** The help card. */
texts('ms.help', {
  header: ['糯糯 · 教你怎么用', 'Pemmo · How to use it'],
  goA11yPrefix: ['带我去：', 'Take me there: '],
  go: ['带我去', 'Take me there'],
  goTo: ['带我去「{x}」', 'Take me to “{x}”'],
  close: ['知道了', 'Got it'],
  asking: ['糯糯 · 问一句', 'Pemmo · A question'],
  telling: ['糯糯 · 查到了', 'Pemmo · Found it'],
  tipMore: ['细账在那里。', 'The details are there.'],
  isOwed: ['要还，记下来', 'Yes, note it'],
  notOwed: ['不用还', 'No'],
  tipGo: [
    '点了会跳到对应页面，回来再问我也可以。',
    'It jumps to that page — come back and ask me again anytime.',
  ],
  tipStay: ['哪一步找不到，再问我一遍。', "If a step isn't there, ask me again."],
});

/** Where the help card can take the user. */
texts('ms.help.dest', {
  accounts: ['账户与资产', 'Accounts & assets'],
  records: ['流水', 'Records'],
  familySettings: ['家庭设置', 'Family settings'],
  groupCreate: ['开团', 'Start a group'],
  export: ['导出备份', 'Export backup'],
  reminders: ['提醒中心', 'Reminders'],
  categories: ['分类顺序', 'Category order'],
});
