import { texts } from '../../dictionary';

/** The groups page. */
texts('pg.group', {
  owesMe: [' 欠我 ', ' owes you '],
  pageTitle: ['搭子', 'Groups'],
  pageSub: ['一起花的钱，AA 不尴尬', 'Shared spending, split without awkwardness'],
  createBtn: ['开一个团', 'Start a group'],
  joinBtn: ['加入别人的团', 'Join a group'],
  createHint: ['开团后把邀请码发给他们就行。', 'Start it, then send them the invite code.'],
  activeNow: ['进行中', 'Active'],
  draftTitle: ['还没开起来', 'Not started yet'],
  draftWaiting: ['还没开起来', 'Not started yet'],
  totalShort: ['总 ', 'Total '],
  myShareShort: ['我这份 ', 'my share '],
  youGive: ['你给 ', 'You owe '],
  allSettled: ['这团清了', 'All square'],
  recordsShort: ['记 ', ''],
  recordsSuffix: [' 笔', ' [entry|entries]'],
  peopleSuffix: [' 人', ' [person|people]'],
  notComputed: ['这个团没算出来，点进去看', "Couldn't total this one — open it"],
  pullPeople: ['去拉人', 'Invite people'],
  endedPrefix: ['已结束 ', 'Ended: '],
  endedSuffix: [' 个 ›', ' group[s] ›'],
  foldLess: ['收起 ›', 'Collapse ›'],
  emptyTitle: ['还没开团。', 'No groups yet.'],
  emptyHint: [
    '出去玩、拼单、装修，都能开一个。',
    'Trips, group buys, renovations — start one for any of them.',
  ],
  loadingCalc: ['正在算这几个团…', 'Adding up these groups…'],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
  offlineLocked: ['离线不能改', 'Offline — cannot change'],
  foot: [
    '团里只记共同花的；自己的账还在「流水」里。',
    'Groups only hold shared spending; your own entries stay in Records.',
  ],
});
