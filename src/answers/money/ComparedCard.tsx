/*
 * Fetches one sum for each candidate span of an ambiguous question and draws them side by side.
 * Each span becomes a label and a value, which go through Answered to BarChart. The caption tells
 * the book, the direction and what was asked about.
 */
import type { ParsedQuery } from '../../../contract/intent';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchOverview, fetchSpentOn } from '../../reports/service';
import { AnswerCard } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { BarChart } from './BarChart';
import { askedAbout, bookText } from './spending';

interface ComparedCardProps {
  query: ParsedQuery;
  onUnauthorized: () => void;
}

/** What was spent in each of the spans that a question compares, or came in. */
export function ComparedCard({ query, onUnauthorized }: ComparedCardProps) {
  const t = useT();
  const { type, who, keyword, scope = 'home' } = query;
  const spans = query.range_ambiguity?.candidates ?? [];
  const word = askedAbout(query);
  // Names both the field taken from each sum and the word in the caption.
  const direction = type ?? 'expense';
  // The fetches run at once, yet Promise.all keeps the order of the spans. If one fails, the whole
  // reading fails.
  const sums = useRead(
    () =>
      Promise.all(
        spans.map(async ({ from: start, to: end, label }) => {
          const days = { start, end, scope };
          const sum = await (word ? fetchSpentOn({ word, type, ...days }) : fetchOverview(days));
          return { label, value: sum[direction] };
        }),
      ),
    { inputs: [word, type, scope, ...spans.map(({ key }) => key)].join(), onUnauthorized },
  );
  // With neither who nor keyword this is empty, and the caption ends after the direction.
  const about = [who, keyword].filter(Boolean).join(' · ');
  const caption =
    `${bookText(query)} · ${t(`ms.card.${direction}`)}` +
    (about && t('ms.card.keywordPrefix') + about + t('ms.card.keywordSuffix'));
  return (
    <AnswerCard kind="spend_sum" icon="stats" title={t('ms.card.queryHeader')}>
      <Answered reading={sums}>{(data) => <BarChart caption={caption} data={data} />}</Answered>
    </AnswerCard>
  );
}
