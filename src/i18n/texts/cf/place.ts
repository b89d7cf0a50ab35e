import { texts } from '../../dictionary';

/** The card that keeps a shop in mind. */
texts('cf.place', {
  header: ['糯糯 · 记家店', 'Pemmo · Save a shop'],
  nameLabel: ['店名', 'Shop'],
  namePlaceholder: ['哪家店', 'Which shop'],
  nameRequired: ['得先有个店名', 'It needs a name first'],
  starsLabel: ['几颗星', 'Stars'],
  cityLabel: ['城市（可空）', 'City (optional)'],
  consequence: [
    '只记住这家店，不动你的账。',
    'This only remembers the shop; your ledger stays as it is.',
  ],
  saveBtn: ['记住它', 'Remember it'],
  saving: ['记着…', 'Saving…'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  backPreview: ['回到预览', 'Back to preview'],
  receipt: ['记住这家店了', 'Shop saved'],
  receiptHint: ['在「糯糯的记忆」里能看到它。', 'You find it in Pemmo’s memory.'],
  ok: ['好', 'OK'],
});
