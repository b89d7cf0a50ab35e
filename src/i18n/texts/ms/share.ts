import { texts } from '../../dictionary';

/** Invite cards and messages of families and trip groups. */
texts('ms.share', {
  familyLine1Prefix: [
    '我在用「我家青禾簿」记账，家叫「',
    'I use "Tallybrook" to keep our books. Our home is "',
  ],
  familyLine1Suffix: ['」。', '".'],
  familyLine2Prefix: ['你装上后在「我家」里填邀请码 ', 'After installing, enter invite code '],
  familyLine2Suffix: [
    '，我们的账就并到一起了 —— 谁花了什么，彼此都看得见。',
    ' under "Home" and our ledgers merge — you both see who spent what.',
  ],
  downloadPrefix: ['下载：', 'Download: '],
  tripLine1Prefix: ['一起算这趟：', "Let's split this trip: "],
  tripLine1Suffix: ['。', '.'],
  tripLine1Plain: ['一起算这趟。', "Let's split this trip."],
  tripLine2Prefix: ['你装上「我家青禾簿」后用入团码 ', 'Install "Tallybrook" and join with code '],
  tripLine2Mid: [' 进来（团名「', ' (group "'],
  tripLine2Suffix: [
    '」）—— 这趟谁先垫的、每人该摊多少，它算清楚。',
    '") — it works out who fronted what and each person\'s share.',
  ],
  tripLine3: ['你自己的家那本账不受影响。', 'Your own home ledger is unaffected.'],
  familyTitle: ['把这个家，叫上她一起', 'Bring them into this home'],
  tripTitle: ['这一趟，一起算', 'Split this trip together'],
  familySub: ['以后这个家的账，你们一起看', 'From now on you both see this home’s ledger'],
  tripSub: ['各自的家不动，只共享这趟', 'Homes stay separate — only this trip is shared'],
  familyCodeLabel: ['家庭邀请码', 'Family invite code'],
  tripCodeLabel: ['入团码', 'Join code'],
  showCodeA11y: ['显示邀请码', 'Show invite code'],
  tapToShow: ['点一下显示（显示时不能截图）', 'Tap to show (screenshots blocked while shown)'],
  tapToHide: ['点一下遮住', 'Tap to hide'],
  copied: ['邀请复制好了，粘贴发给 TA 吧', 'Invitation copied. Paste it to them'],
  copyFailed: ['没复制上，把邀请码告诉 TA 就行', "Couldn't copy it. Tell them the code instead"],
  sendFamily: ['发给她 / 他', 'Send to them'],
  sendTrip: ['发给他们', 'Send to the group'],
  familyHint: [
    '对方装上后填这个码，就并进同一个家了',
    'After installing, they enter this code and join the same home',
  ],
  tripHint: [
    '对方装上后填入团码，只看到这一趟',
    'After installing, they enter the code and see only this trip',
  ],
});
