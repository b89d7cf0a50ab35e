import { texts } from '../../dictionary';

/** The talk page: what it can't do yet, and what became of the entries kept on the phone. */
texts('home.talk', {
  noVoice: ['现在还听不了，先打一句吧', "I can't listen yet. Type it for now"],
  noBill: [
    '这张图里没认出金额，换个角度再拍，或者打一句',
    'I found no amount in this picture. Take it again, or type it',
  ],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
});
