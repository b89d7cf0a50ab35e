import { t } from '../../i18n/i18n';
import { dangerIn } from './danger';

/** What the phone itself says to a line that tells of danger; null for any other line. */
export function helpWords(line: string): string | null {
  const danger = dangerIn(line);
  return danger && t(`chat.danger.${danger}`);
}
