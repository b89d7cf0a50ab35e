import { texts } from '../dictionary';

/** The invite card of a new family. */
texts('inv', {
  cardTitle: ['家里还差一个人', 'One more person needed'],
  cardSub: [
    '把 TA 拉进来一起记；也可以先自己记 —— 以后想邀请，随时在「我家」发。',
    'Bring them in and share this ledger — or keep it personal for now; you can invite anytime from Home.',
  ],
  loading: ['正在取邀请码…', 'Fetching the invite code…'],
  codeFail: [
    '邀请码没取到 —— 去「我家」页也能看到、也能发。',
    'Could not load the code — you can also find and share it on the Home page.',
  ],
  send: ['发给 TA', 'Send to them'],
  single: ['我单身，先自己记', 'Just me for now'],
  singleToast: [
    '好，先记你自己的 · 想邀请时去「我家」',
    'Sure — all yours · invite anytime from Home',
  ],
});
