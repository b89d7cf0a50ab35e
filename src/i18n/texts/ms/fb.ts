import { texts } from '../../dictionary';

/** The feedback sheet. */
texts('ms.fb', {
  title: ['意见反馈', 'Feedback'],
  subtitle: [
    '遇到问题、想退款、有建议，都写在这里',
    'Problems, refunds, suggestions — write them here',
  ],
  successLine: [
    '收到了，谢谢。处理完会在这里回你。',
    "Got it — thank you. I'll reply here when it's done.",
  ],
  histCount: ['{n} 条', '{n} item[s]'],
  badgePending: ['等回复', 'Awaiting reply'],
  badgeReplied: ['已回复', 'Replied'],
  expand: ['展开全部（{n}）', 'Show all ({n})'],
  offline: ['现在没网，发送要联网', 'Offline — sending needs a connection'],
  foot: ['回复只给你自己看。', 'Replies are visible only to you.'],
  shotsHint: [
    '截图可选，最多 3 张 · 从相册选',
    'Screenshots optional, up to 3 · pick from gallery',
  ],
  empty: ['反馈内容不能为空', "Feedback can't be empty"],
  tooLong: ['反馈内容过长（最多 500 字）', 'Too long (500 characters max)'],
  sendFailed: ['没发出去，稍后再试', "Couldn't send, try again later"],
  placeholder: ['说说看…（不超过 500 字）', 'Tell me… (500 characters max)'],
  shotsLabel: ['截图（可选，最多 3 张）', 'Screenshots (optional, up to 3)'],
  addShot: ['＋ 加截图', '+ Add screenshot'],
  shotUploadFailed: [
    '正文收到了，有 {n} 张截图没传上。',
    'Your text was received, but {n} screenshot[s] failed to upload.',
  ],
  sending: ['发送中…', 'Sending…'],
  send: ['发送', 'Send'],
  histTitle: ['我提过的', 'My feedback'],
  histErr: ['历史没拉到，提交不受影响。', "Couldn't load history — submitting still works."],
  histEmpty: ['还没提过。提了会在这里看到处理结果。', 'Nothing yet. Replies will show up here.'],
  officialReply: ['官方回复', 'Official reply'],
  pendingReply: [
    '还在看，处理完会在这里回你。',
    "Still looking into it — I'll reply here when done.",
  ],
});
