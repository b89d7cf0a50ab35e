import { texts } from '../../dictionary';

/** The settlement sheet. */
texts('ms.set', {
  title: ['结算', 'Settle Up'],
  sub: ['谁该给谁，一次看清', 'Who pays whom, at a glance'],
  related: ['与我有关', 'About you'],
  unrelated: ['与你无关', 'Not about you'],
  you: ['你', 'You'],
  arrow: [' → ', ' → '],
  repay: ['记一笔还款 ›', 'Record a repayment ›'],
  foldMore: ['另外 {n} 笔与你无关 ›', '{n} more not about you ›'],
  foldLess: ['收起 ›', 'Collapse ›'],
  noDebtHint: ['不用转，也不用记。', 'Nothing to transfer, nothing to record.'],
  goRecords: ['去看流水', 'See records'],
  solo: ['一个人过，不用结算。', 'On your own — nothing to settle.'],
  soloHint: ['拉一个人进来，才需要分。', "Bring someone in and there's something to split."],
  invite: ['去拉人', 'Invite people'],
  allUnrelated: ['这几笔都与你无关。', 'None of these are about you.'],
  secureNote: ['这一页禁止截屏。', 'Screenshots are blocked on this page.'],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
  foot: [
    '数字全由后端算；这里只念给你听。',
    'All numbers come from the server; this page only reads them to you.',
  ],
  loadFailed: ['结算没读出来，再试一次。', "Couldn't load the settlement. Try again."],
  noDebt: ['你们俩不欠彼此。', "You two don't owe each other anything."],
});
