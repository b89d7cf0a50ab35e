import { absoluteDay } from '../../core/dates';
import { t } from '../../i18n/i18n';
import type { DispatchResult } from '../../understand/dispatch';

/** The name of a kind of request, under which its text stands, and what was said about it. */
interface Heard {
  what: string;
  details: string[];
}

/** An answer in words, for the kinds that have no card of their own. */
export function inWords(answer: DispatchResult): Heard {
  const details = detailsOf(answer).filter((detail): detail is string => Boolean(detail));
  return { what: answer.kind, details };
}

function detailsOf(answer: DispatchResult): (string | null | undefined)[] {
  switch (answer.kind) {
    case 'query': {
      if (!answer.query) return [];
      const { keyword, from, to } = answer.query;
      return [keyword, [...new Set([from, to])].map((day) => absoluteDay(day)).join(' – ')];
    }
    case 'help': {
      const { title, steps = [] } = answer.help ?? {};
      return [title, ...steps.map((step, index) => `${index + 1}. ${step}`)];
    }
    case 'info':
      return [answer.info?.topic && t(`home.heard.${answer.info.topic}`)];
    case 'quote':
      return [answer.quote?.symbol?.toUpperCase()];
    default:
      return [];
  }
}
