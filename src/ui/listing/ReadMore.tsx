import { useT } from '../../i18n/i18n';
import { Button } from '../kit/Button';

interface ReadMoreProps {
  loading: boolean;
  onPress: () => void;
}

/** Leads to the older rows, at the end of a list that was not read as a whole. */
export function ReadMore({ loading, onPress }: ReadMoreProps) {
  const t = useT();
  return (
    <Button block variant="ghost" label={t('rec.loadMore')} loading={loading} onPress={onPress} />
  );
}
