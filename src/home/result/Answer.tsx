import { BalanceCard } from '../../answers/money/BalanceCard';
import { dispatchIntent } from '../../understand/dispatch';
import { useShell } from '../shell/ShellContext';
import { AccountAnswer } from './AccountAnswer';
import { CorrectAnswer } from './CorrectAnswer';
import { HeardCard } from './HeardCard';
import { inWords } from './inWords';
import { MonthAnswer, QueryAnswer } from './QueryAnswer';
import { RecordAnswer } from './RecordAnswer';
import { ReminderAnswer } from './ReminderAnswer';
import { ReplyBubble } from './ReplyBubble';
import type { ShownResult } from './result';
import { ThingAnswer } from './ThingAnswer';

/** Picks the card for an answer. */
export function Answer({ shown }: { shown: ShownResult }) {
  const { onUnauthorized } = useShell();
  const { result, interestTopic, accountAsk } = shown;
  if (interestTopic) {
    const info = { kind: 'info', info: { topic: interestTopic } } as const;
    return <HeardCard shown={shown} {...inWords(info)} />;
  }
  if (accountAsk) return <AccountAnswer kind={accountAsk} />;

  const answer = dispatchIntent(result);
  switch (answer.kind) {
    case 'record':
      return <RecordAnswer shown={shown} answer={answer} />;
    case 'reminder':
      return <ReminderAnswer shown={shown} reminder={answer.reminder} />;
    case 'query':
      if (!answer.query) return <MonthAnswer of="month" />;
      return <QueryAnswer shown={shown} query={answer.query} />;
    case 'budget':
      return <MonthAnswer of="budget" />;
    case 'balance':
      return <BalanceCard onUnauthorized={onUnauthorized} />;
    case 'help':
      if (!answer.help?.todo) return <HeardCard shown={shown} {...inWords(answer)} />;
      return <HeardCard shown={shown} what="todo" details={[result.text]} />;
    case 'asset':
    case 'relay':
    case 'goal':
      return <ThingAnswer shown={shown} />;
    case 'correct':
      if (!answer.correct) return <ReplyBubble shown={shown} />;
      return <CorrectAnswer shown={shown} correct={answer.correct} />;
    case 'unknown':
      return <ReplyBubble shown={shown} />;
    default:
      return <HeardCard shown={shown} {...inWords(answer)} />;
  }
}
