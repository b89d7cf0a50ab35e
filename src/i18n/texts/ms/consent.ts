import { texts } from '../../dictionary';

/** The question for consent to a new legal version. */
texts('ms.consent', {
  title: ['协议有重要更新', 'Important update to our agreements'],
  lead: ['两份都读完再点一下，就这一次', 'Read both, then tap once — just this once'],
  read: ['读一遍', 'Read'],
  checked: ['这两份我都读过了', 'I have read both'],
  checkHint: ['都读过了就勾上', 'Tick it once you have read both'],
  agree: ['我读过了', 'I have read them'],
  failed: [
    '没提交成功，检查一下网络再试一次',
    "Couldn't save — check your connection and try again",
  ],
  note: [
    '以后在「更多 → 数据与信任」随时能重读。',
    'You can reread these anytime under More → Data & trust.',
  ],
});
