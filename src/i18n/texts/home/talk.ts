import { texts } from '../../dictionary';

/** The talk page: what it can't do yet, and what became of the entries kept on the phone. */
texts('home.talk', {
  noVoice: ['现在还听不了，先打一句吧', "I can't listen yet. Type it for now"],
  noPhotos: ['现在还看不了图，先打一句吧', "I can't read pictures yet. Type it for now"],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
});
