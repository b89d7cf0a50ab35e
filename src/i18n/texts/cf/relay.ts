import { texts } from '../../dictionary';

/** The card that confirms a message to pass on. */
texts('cf.relay', {
  header: ['糯糯 · 转述', 'Pemmo · Relay a message'],
  textRequired: ['写一句要转的话', 'Write the message to relay'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  placeholder: ['留一句话给家里人', 'Leave a message for your family'],
  defaultText: ['留一句话', 'A message'],
  toLabel: ['给', 'To'],
  noOne: ['还没选人', 'No one chosen yet'],
  pickOne: ['选一个', 'Choose one'],
  consequence: [
    '先存成「待转」，你确认后才会真的发出去。',
    'It is saved as “to send” — it only goes out after you confirm.',
  ],
  editBtn: ['改一下', 'Edit'],
  savePending: ['存成待转', 'Save as draft'],
  saving: ['正在存…', 'Saving…'],
  receipt: ['已存成待转', 'Saved as a draft'],
  receiptHint: ['去「转述」里确认才会发出去', 'Confirm it in Relay before it is sent'],
  ok: ['知道了', 'Got it'],
  backPreview: ['回到预览', 'Back'],
});
