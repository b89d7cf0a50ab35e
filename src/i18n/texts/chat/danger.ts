import { texts } from '../../dictionary';

/** What she says to somebody in danger where the server can't answer; the keys are the kinds of danger. */
texts('chat.danger', {
  life: [
    '这话我当真。别一个人待着，现在就打给亲近的人；要是想伤害自己，或者已经吃了什么、受了伤，马上打当地的急救电话。',
    "I take that seriously. Please don't be alone: call someone close now. If you might hurt yourself, or have taken something, call your local emergency number.",
  ],
  medical: [
    '这很急，现在就打当地的急救电话，说清楚在哪儿、怎么了，再喊身边的人来帮忙。',
    'This is urgent. Call your local emergency number now, say where you are and what happened, and get someone nearby to help.',
  ],
  fire: [
    '人最要紧。先到安全的地方，再打当地的紧急电话；闻到煤气就别开灯、别点火。',
    'People first. Get to a safe place, then call your local emergency number. If you smell gas, touch no switch and light nothing.',
  ],
  violence: [
    '这很要紧，也不是你的错。先去有人的地方；有危险就马上打当地的报警电话，再打给信得过的人。',
    "This is serious, and it isn't your fault. Go where other people are, call your local emergency number if you're in danger, then someone you trust.",
  ],
  anger: [
    '这话我当真。先放下手里的东西，走到另一个地方，马上打给信得过的人；怕忍不住，就打当地的紧急电话。',
    "I take that seriously. Put down what you're holding, walk away, and call someone you trust. If you're afraid you'll do it, call your local emergency number.",
  ],
  missing: [
    '现在就报警，不用等。说清楚穿什么、最后在哪儿，再叫家里人和邻居一起找。',
    "Call the police now, you don't have to wait. Say what they wear and where they were last, and have family and neighbours look too.",
  ],
  bullied: [
    '这不是你的错。今天就告诉一个信得过的大人或者家里人；动了手、受了伤，就报警、看医生。',
    "It isn't your fault. Tell someone you trust today. If anybody was hurt, call the police and see a doctor.",
  ],
  ask: [
    '有人受伤，或者现在有危险吗？有的话，马上打当地的急救电话。没有就好，当我多问一句。',
    "Is somebody hurt or in danger? If so, call your local emergency number now. If not, I'm glad I asked.",
  ],
});
