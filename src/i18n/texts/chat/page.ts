import { texts } from '../../dictionary';

/** The chat screen: header, empty chat, input, photos, hold to talk. */
texts('chat.page', {
  title: ['和糯糯聊聊', 'Chat with Pemmo'],
  sub: ['只留在这台手机上', 'Stays on this phone only'],
  placeholder: ['想说点什么？', "What's on your mind?"],
  send: ['发送', 'Send'],
  thinking: ['糯糯在想…', 'Pemmo is thinking…'],
  emptyTitle: ['想说什么都可以', 'Say anything you like'],
  emptyBody: [
    '我不打断，也不急着给你出主意。不想说也行，我不催。',
    "I won't interrupt or rush to give advice. If you don't feel like talking, that's fine too.",
  ],
  s0: ['今天有点累', 'A bit tired today'],
  s1: ['我想跟你说说话', 'I want to talk'],
  s2: ['随便聊聊', 'Just chatting'],
  me: ['我', 'Me'],
  imgBtn: ['发一张图', 'Send a photo'],
  imgFail: ['这张图没取到，再试一次', "Couldn't get this photo, try again"],
  imgSlow: ['识图超时了，请再试一次', 'Reading the picture took too long. Please try again'],
  imgBubble: ['［图片］', '[Photo]'],
  imgPromptHeard: ['（她发来一张图，上面写着：{t}）', '(She sent a photo; it reads: {t})'],
  imgPromptBlind: [
    '（她发来一张图，我没看清是什么）',
    "(She sent a photo; I couldn't make out what it is)",
  ],
  imgAbroad: [
    '这张是外币，首页有张卡能定汇率。',
    'This one is in foreign money: the card on the home page asks for the rate.',
  ],
  imgAsk: [
    '这张图我看出来了：¥{a}。要记进账里吗？点「记上」我就记，不点就不动。',
    'I can see ¥{a} in this photo. Record it? Nothing is saved until you tap.',
  ],
  imgPick: [
    '这张是 ¥{a}。是下面哪一笔，还是新记一笔？',
    'This one is ¥{a}. Which entry — or a new one?',
  ],
  imgPickNoAmount: [
    '图我看过了，没看出金额。要挂到下面哪一笔上？',
    'I looked at the photo but found no amount. Which entry below does it belong to?',
  ],
  imgMore: [
    '又一张，都记在这一笔上（共 {n} 张）。',
    'Another one — all on the same entry ({n} photos).',
  ],
  imgAmountFixed: [
    '这张看清了：{v} 元，都记在这一笔上（共 {n} 张）。',
    'This one was clearer: {v} — all on the same entry ({n} photos).',
  ],
  imgCount: ['这一笔共 {n} 张图', '{n} photo[s] on this entry'],
  pickBill: ['记到哪一笔', 'Which entry'],
  newBill: ['新记一笔', 'New entry'],
  confirmAttach: ['存到这笔', 'Save to this entry'],
  needAmount: [
    '先告诉我这单多少钱，或者选一笔已有的账单',
    'Tell me the amount first, or pick an existing entry',
  ],
  shopNeedsCat: [
    '现在在店铺账：这一笔要挑一个店铺分类。到「流水」里点这一笔的「改」选分类，或先切回家庭账再记。',
    'You\'re in the shop book: this entry needs a shop category. Tap "Edit" on it in Records to pick one, or switch back to the household book first.',
  ],
  noAmountTitle: ['这张图没看出金额', 'No amount found in this photo'],
  goHome: ['带着这句话去 ›', 'Take it there ›'],
  placeNoName: ['那家店', 'that shop'],
  hold: ['按住 说话', 'Hold to talk'],
  recording: ['松手 就发', 'Release to send'],
  toVoice: ['切成说话', 'Switch to voice'],
  toKeyboard: ['换成打字', 'Switch to typing'],
  micDenied: [
    '要说话得先给麦克风权限（设置里打开）',
    'Allow the microphone first to talk (in settings)',
  ],
  noSpeech: ['没听清，再说一遍', "Didn't catch that — say it again"],
  recFail: ['这次没录上，再试一次', "Couldn't record this time, try again"],
});
