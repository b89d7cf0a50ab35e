/*
 * Maps a shown result to one card. What is set on the result itself, an entry to peek at, an
 * account question or a line of feedback, comes before the intent; only without these does
 * dispatchIntent sort the result into a kind, and the switch picks the card for it. Some cards get
 * the whole shown result, others just the part of the answer they need.
 */
import { InfoCard } from '../../answers/feeds/InfoCard';
import { QuoteCard } from '../../answers/feeds/QuoteCard';
import { BalanceCard } from '../../answers/money/BalanceCard';
import { dispatchIntent } from '../../understand/dispatch';
import { useShell } from '../shell/ShellContext';
import { AccountAnswer } from './AccountAnswer';
import { CorrectAnswer } from './CorrectAnswer';
import { FeedbackAsk } from './FeedbackAsk';
import { HelpAnswer } from './HelpAnswer';
import { MoneyBackAnswer } from './MoneyBackAnswer';
import { PeekAnswer } from './PeekAnswer';
import { MonthAnswer, QueryAnswer } from './QueryAnswer';
import { RecordAnswer } from './RecordAnswer';
import { ReminderAnswer } from './ReminderAnswer';
import { ReplyBubble } from './ReplyBubble';
import type { ShownResult } from './result';
import { ThingAnswer } from './ThingAnswer';

/** Picks the card for an answer. */
export function Answer({ shown }: { shown: ShownResult }) {
  const { onUnauthorized, ...shell } = useShell();
  const { result, peekEntry, accountAsk, feedbackAsk } = shown;
  // The order decides when several are set: the entry wins over the account question, and that
  // over the feedback.
  if (peekEntry) return <PeekAnswer entry={peekEntry} />;
  if (accountAsk) return <AccountAnswer kind={accountAsk} />;
  if (feedbackAsk) return <FeedbackAsk line={feedbackAsk} />;

  const answer = dispatchIntent(result);
  switch (answer.kind) {
    case 'record':
      return <RecordAnswer shown={shown} answer={answer} />;
    case 'repayment':
    case 'refund':
      return <MoneyBackAnswer shown={shown} answer={answer} />;
    case 'reminder':
      return <ReminderAnswer shown={shown} reminder={answer.reminder} />;
    case 'query':
      // Without a query in the answer there is nothing to narrow down, so the month as a whole is
      // shown.
      if (!answer.query) return <MonthAnswer of="month" />;
      return <QueryAnswer shown={shown} query={answer.query} />;
    case 'budget':
      return <MonthAnswer of="budget" />;
    case 'balance':
      return <BalanceCard onUnauthorized={onUnauthorized} />;
    case 'help':
      return <HelpAnswer shown={shown} help={answer.help} />;
    case 'info':
      return (
        <InfoCard
          topic={answer.info?.topic ?? null}
          onClose={shell.result.close}
          onUnauthorized={onUnauthorized}
        />
      );
    // A missing symbol is passed as null, so the card still appears.
    case 'quote':
      return <QuoteCard symbol={answer.quote?.symbol ?? null} onUnauthorized={onUnauthorized} />;
    // These four kinds share one card, which gets the whole answer to tell them apart.
    case 'asset':
    case 'relay':
    case 'goal':
    case 'place':
      return <ThingAnswer shown={shown} answer={answer} />;
    case 'correct':
      return <CorrectAnswer shown={shown} correct={answer.correct} />;
    case 'unknown':
      return <ReplyBubble shown={shown} />;
  }
}
