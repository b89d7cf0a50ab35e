import { texts } from '../../dictionary';

/** The agreement with the mascot. Lists hold one item a line. */
texts('ms.contract', {
  title: ['我们先把话说在前面', "Let's put it plainly first"],
  intro: ['这不是法律条款，是我们俩的约定', 'Not legal terms — an agreement between us'],
  promiseTitle: ['她承诺', 'What she promises'],
  promiseItems: [
    '不编：不知道就说不知道\n不越界：不替你决定\n不窥探：不录音、不截屏\n不羞辱：不拿花钱指责你\n不连环：连不上就不追着问\n可被关：每个开关都找得到\n错了会认、会修；答应的事会还，还不了就明着撤回',
    "No making things up: if she doesn't know, she says so\nNo overstepping: she won't decide for you\nNo snooping: no recording, no screenshots\nNo shaming: never \"you overspent again\"\nNo pestering: if she can't reach you, she won't chase\nAlways switchable: every switch is findable\nShe owns mistakes and fixes them; promises are kept or openly withdrawn",
  ],
  whatTitle: ['她说明', 'What she explains'],
  askTitle: ['她请你（轻、自愿）', 'What she asks of you (light, optional)'],
  askItems: [
    '想要什么，直接说\n她错的时候，纠正她\n不想被打扰，就关开关\n纠正她，是她成长唯一的原料',
    'Say what you want, directly\nWhen she is wrong, correct her\nIf you do not want to be disturbed, turn it off\nBeing corrected is the only raw material for her growth',
  ],
  foot: [
    '如果她的做法和这份约定对不上，那算最高优先级的错——告诉我们，我们改。',
    'If her behavior ever contradicts this agreement, treat it as a top-priority bug — tell us, and we fix it.',
  ],
  whatKeep: ['记什么', 'What she keeps'],
  whatKeepValue: ['账、提醒、你确认过的标签', 'Entries, reminders, tags you confirmed'],
  whatSkip: ['不记什么', 'What she skips'],
  whatSkipValue: [
    '闲聊原文只在这台手机；不录音、不截屏',
    'Chats stay on this phone; no recording, no screenshots',
  ],
  whatOff: ['怎么关', 'How to turn it off'],
  whatOffValue: [
    '更多 → 糯糯的记忆 / 她了解我什么 / 数据与信任',
    "More → Pemmo's memory / What she knows about me / Data & trust",
  ],
  switchTitle: ['她可不可以', 'What she may do'],
  seenOn: ['你在 {d} 读过', 'Read on {d}'],
  read: ['我读过了', 'I have read this'],
  gotIt: ['知道了', 'Got it'],
  unavailable: ['开关暂时取不到，稍后再试', 'Switches are unavailable right now — try again later'],
  ttsUnsupported: ['这台手机的安装包还不支持', 'This phone’s build does not support it yet'],
  busy: ['正在…', 'Working…'],
  offline: [
    '现在没网 · 朗读开关是本机的，还能拨',
    'Offline · the read-aloud switch is local and still works',
  ],
  proactiveLabel: ['主动接一句', 'Speak up first'],
  proactiveHint: [
    '每天最多一句；两次没理她，她自己安静 7 天',
    'At most one line a day; ignore her twice and she quiets down for 7 days',
  ],
  proactiveQuiet: ['安静时段', 'Quiet hours'],
  proactiveOnMsg: ['开着。她不催，也不连着说。', 'On. She will not nudge or go on.'],
  proactiveOffMsg: ['关掉了。她不会主动找你。', 'Off. She will not reach out first.'],
  proactiveOpFailed: ['操作没成功，稍后再试', "Didn't go through, try again later"],
  typingLabel: ['留意输入过程', 'Notice the typing process'],
  typingHint: [
    '只记停顿、删改、放弃的次数和时长，不记你打的内容',
    'Only counts and durations of pauses, rewrites and abandoned drafts — never what you typed',
  ],
  typingOnMsg: [
    '开着。她只轻轻陪一句，不替你发任何话。',
    'On. She only says one soft line — she will never send anything for you.',
  ],
  typingOffMsg: ['关掉了。她不看你输入。', 'Off. She will not watch your typing.'],
  ttsLabel: ['念出来', 'Read aloud'],
  ttsHint: [
    '声音在这台手机里合成，不联网、文字不出手机',
    'Speech is synthesized on this phone — no network, text stays on device',
  ],
  ttsOnMsg: ['开着。她只念回你的那一句。', 'On. She only reads her reply.'],
  ttsOffMsg: ['关掉了。她不再念。', 'Off. She will not read aloud.'],
});
