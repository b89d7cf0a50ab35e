import { texts } from '../dictionary';

/** Names of the pages, on the tab bar and in the drawer. */
texts('nav', {
  today: ['今天', 'Today'],
  records: ['流水', 'Records'],
  add: ['记事', 'Notes'],
  remind: ['提醒', 'Reminders'],
  stats: ['统计', 'Stats'],
  family: ['我家', 'Home'],
  group: ['搭子', 'Groups'],
  more: ['更多', 'More'],
  chat: ['闲聊', 'Chat'],
});
