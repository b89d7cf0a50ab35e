import { useT } from '../../i18n/i18n';
import { EmptyState } from '../kit/EmptyState';

interface FailureProps {
  text: string;
  onRetry: () => void;
}

/** Stands in place of what couldn't be read; where something still shows, an `ErrLine` says so beside it. */
export function Failure({ text, onRetry }: FailureProps) {
  const t = useT();
  return (
    <EmptyState inline pose="tender" title={text} actionLabel={t('pg.retry')} onAction={onRetry} />
  );
}
