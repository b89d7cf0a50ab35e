import { texts } from '../../dictionary';

/** What was understood of a sentence for which there is no card of its own. */
texts('home.heard', {
  query: ['查账', 'A look into the books'],
  help: ['怎么用', 'How to'],
  info: ['看新闻', 'News'],
  quote: ['看行情', 'Market prices'],
  todo: ['先记着的一件事', 'Something to take care of'],
  accounts: ['看账户', 'The accounts'],
  credit: ['看信用额度和账期', 'Credit limits and due dates'],
  tech: ['科技', 'Technology'],
  finance: ['财经', 'Finance'],
  kept: [
    '听懂了，这件事我还不会办。话先替你收着，不会丢。',
    "I understood, but can't do this one yet. I'll keep your words safe.",
  ],
  unanswered: ['听懂了，这个我还答不上来。', "I understood the question, but can't answer it yet."],
  keep: ['先收着', 'Keep it'],
  drop: ['不用了', 'No need'],
  ok: ['知道了', 'Got it'],
});
