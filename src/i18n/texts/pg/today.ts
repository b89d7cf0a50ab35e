import { texts } from '../../dictionary';

/** The today page. */
texts('pg.today', {
  note: [
    '今天的事我帮你看着；想记一笔，回说话页按住说一句。',
    'I keep an eye on today. To record something, go back and hold to speak.',
  ],
  offline: [
    '现在没网 · 已记的账会等联网补传，新说的话先存着',
    'Offline · saved entries sync when back online; new words are kept',
  ],
  balance: ['本月结余', "This Month's Balance"],
  accounts: ['账户余额', 'Account balances'],
  accountsTotal: ['合计', 'Total'],
  accountsAll: ['全部 ›', 'All ›'],
  resumeAction: ['接着记 ›', 'Continue ›'],
  resumeTitle: ['还没记完', 'Unfinished'],
  justSaid: ['刚才说的话', 'What you just said'],
  pendingUnit: ['句还没记', 'sentence[s] not recorded'],
  statsAction: ['看数据 ›', 'See data ›'],
  shapeTitle: ['这个月的形状 · 每日支出', "This month's shape · daily spend"],
  noExpense: ['这几天还没有支出', 'No spending these days'],
  todoTitle: ['待办与提醒', 'To-dos & reminders'],
  todoUndone: ['未办的事', 'Open tasks'],
  todoConfirm: ['等我确认', 'Awaiting my OK'],
  todoAssigned: ['指派给我', 'Assigned to me'],
  noTodo: ['这几天没有要办的事', 'Nothing to do these days'],
  familyTitle: ['家里的人', 'People at home'],
});
