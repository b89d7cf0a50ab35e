import { texts } from '../../dictionary';

/** Offer to keep a note after a reminder is done. */
texts('ms.noteAsk', {
  line: ['要把「办完了」记进记事吗？', 'Save "done" to your notes?'],
  record: ['记进记事', 'Save to notes'],
  skip: ['不用', 'No thanks'],
  title: ['{d} 办完：{title}', '{d} done: {title}'],
  done: ['记进记事了。', 'Saved to notes.'],
  setting: ['办完问一句「记进记事」', 'Ask about "Save to notes" when something is done'],
});
