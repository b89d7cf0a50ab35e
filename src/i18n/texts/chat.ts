import { texts } from '../dictionary';

/** Small talk: answers to a greeting. Answers are numbered from 0 without gaps. */
texts('chat.greet', {
  0: [
    '认识一下。我叫糯糯，管这本账。你说「早饭12」我就记；问「这个月花了多少」我就查。',
    'Nice to meet you. I\'m Pemmo, and I look after this ledger. Say "breakfast 12" and I\'ll record it; ask "how much this month" and I\'ll look it up.',
  ],
  1: [
    '第一次见。不用记命令：说一笔花销我就记，问账我就查，说个时间我就提醒你。',
    'First time here? No commands to learn: tell me what you spent and I record it, ask about the ledger and I look it up, name a time and I remind you.',
  ],
  2: [
    '可以，认识一下。账在我这儿——你想记就记，想先看看也行。',
    "Sure, let's get to know each other. The ledger is with me — record when you like, or just look around first.",
  ],
});

/** Small talk: the user feels like chatting. */
texts('chat.talk', {
  0: [
    '在。你想说就说，我不打断，也不急着给你出主意。',
    "I'm here. Say whatever you like; I won't interrupt or rush to give advice.",
  ],
  1: [
    '行，聊会儿。账我先收着，你想说哪句都行。',
    "Okay, let's chat. I'll put the ledger aside — say anything you like.",
  ],
  2: [
    '我在听。想聊家里的事，还是就随便说说？',
    "I'm listening. Something about home, or just talking?",
  ],
  3: [
    '可以。先说好——我不算命、也不替你拿主意；陪你说话这件事，我在行。',
    "Sure. One thing first — I don't tell fortunes or decide for you. Keeping you company, though, I'm good at.",
  ],
});

/** Small talk: a hello, or asking whether the mascot is there. */
texts('chat.hello', {
  0: [
    '在。今天想记点什么，还是就想说两句？',
    "I'm here. Anything to record today, or just a few words?",
  ],
  1: ['我在。有事说事，没事也可以说两句。', "I'm here. Tell me what you need, or just talk."],
  2: ['来了。账在这儿，我也在这儿。', 'Here I am. The ledger is here, and so am I.'],
  3: ['嗯，我在听。', "Mm, I'm listening."],
});

/** Small talk: the user is tired. */
texts('chat.tired', {
  0: [
    '累就先歇会儿。账不急，我替你看着。',
    "Rest a while if you're tired. The ledger can wait; I'm watching it.",
  ],
  1: [
    '嗯，累的时候不用讲道理。想说什么就说。',
    "You don't have to make sense when you're tired. Say whatever you want.",
  ],
});

/** Small talk: the user is upset. */
texts('chat.upset', {
  0: [
    '烦的时候不用先想明白。想说就说，我听着。',
    "You don't have to figure it out first. Talk if you want; I'm listening.",
  ],
  1: [
    '我在。你不用把话说漂亮，怎么想就怎么说。',
    "I'm here. No need to put it nicely — say it as it comes.",
  ],
});

/** Small talk: the user can't sleep. */
texts('chat.insomnia', {
  0: [
    '睡不着就别硬躺。想说点什么，我陪着。',
    "If you can't sleep, don't force it. Want to talk? I'll keep you company.",
  ],
  1: [
    '夜里脑子最吵。你要是想说，我就听。',
    "The mind is loudest at night. If you want to talk, I'll listen.",
  ],
});

/** Small talk: the user is bored. */
texts('chat.bored', {
  0: [
    '无聊啊。要不陪你说会儿话，要不随便记一笔，我都接。',
    "Bored? We can chat for a bit, or record something — I'm up for either.",
  ],
  1: ['闲下来也挺好。想聊点什么？', 'A quiet moment is nice too. What shall we talk about?'],
});

/** Single lines of the chat. */
texts('chat', {
  fallback: ['我在。想说什么就说。', "I'm here. Say anything you like."],
  offlineBiz: [
    '这句像要记账——回首页按住说一句：离线或网络不稳时会先存在手机上，有网了点「还没记」接着记。',
    'That sounds like something to record — go back to the home page and hold to say it. Offline or on a weak network, your words stay on this phone until you tap “not recorded yet”.',
  ],
  offlineNoModel: [
    '离线中 · 端侧人格模型还没装好，现在只能用本机暖句；装好后离线也能像平时那样聊。',
    "Offline · the on-device persona model isn't installed yet, so I only have a few warm lines. Once it is, you can chat offline as usual.",
  ],
  speak: ['念出来', 'Read aloud'],
  noVoice: ['这台设备上没有能念的声音', 'This device has no voice for it'],
  correctionPrefix: ['刚才那句我核了一下：', 'I double-checked that: '],
  citeMemory: ['依据记忆', 'From memory'],
  psycheBadge: ['心素', 'Psyche'],
  psycheWhy: [
    '心素开着时，她会按你们熟不熟调整语气和表情；不会动你的账。',
    'With Psyche on, she adjusts her tone and expression to how well you know each other. It never touches your ledger.',
  ],
});
