import { texts } from '../../dictionary';

/** The chat calendar. */
texts('chat.cal', {
  title: ['聊天日历', 'Chat calendar'],
  month: ['{y} 年 {m} 月', '{m}/{y}'],
  today: ['今天', 'Today'],
  pickHint: ['点上面某一天，看那天的内容', 'Tap a day to see its chats'],
  summary: ['{d} 天聊过 · {n} 段', '{d} day[s] · {n} chat[s]'],
  emptyDay: ['这一天没有聊天记录。', 'No chats on this day.'],
  todayEmpty: ['今天还没聊过。', 'No chats today yet.'],
  say: ['去说一句 ›', 'Say something ›'],
  emptyMonth: ['这个月没有记录。', 'No chats this month.'],
  keep30: ['只留最近 30 天。', 'Only the last 30 days are kept.'],
  moreTopics: ['还有 {n} 个话题 ›', '{n} more topic[s] ›'],
  readonly: [
    '过去的对话只能看，不能接着发。',
    'Past chats are read-only — you cannot continue them.',
  ],
  button: ['日历', 'Calendar'],
});
