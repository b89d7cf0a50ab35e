/*
 * Shows one fact about a place in the app, with buttons to open the place or close the card. The
 * fact is read through `loadPeek` by the key of the entry. Both buttons work from the start,
 * without waiting for the read.
 */
import { Text, View } from 'react-native';
import { useRead } from '../../core/net/useRead';
import { textOf, useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import type { NavEntry } from '../../understand/navEntries';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { loadPeek } from './loadPeek';

interface PagePeekCardProps {
  entry: NavEntry;
  onOpen: () => void;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** Tells what is to be found in a place, and leads there. */
export function PagePeekCard({ entry, onOpen, onClose, onUnauthorized }: PagePeekCardProps) {
  const t = useT();
  // `fact` has three states: undefined until something was read, null when there is nothing to
  // tell, and otherwise the text itself. Null hides the line altogether, while undefined shows the
  // loading or the failure text.
  const { data: fact, error } = useRead(() => loadPeek(entry.key), {
    inputs: entry.key,
    onUnauthorized,
  });
  // An error counts only as long as there is no fact, so a text at hand is shown in preference to
  // a failure.
  const failed = !fact && error;
  return (
    <Card padding="lg" style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {textOf(entry.title)}
      </Text>
      {fact !== null && (
        <Text style={failed ? cardStyles.warning : textStyles.text}>
          {failed ? t('pg.peek.failed') : (fact ?? t('pg.peek.loading'))}
        </Text>
      )}
      <View style={cardStyles.actions}>
        <IcAct variant="sec" onPress={onClose}>
          {t('pg.peek.close')}
        </IcAct>
        <IcAct variant="pri" onPress={onOpen}>
          {t('pg.peek.open')}
        </IcAct>
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.xl, fontWeight: t.weight.semibold, color: t.text },
}));
