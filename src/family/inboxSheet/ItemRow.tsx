/*
 * Draws an inbox item as a card that can be pressed as a whole. ItemState gives the status and
 * time, the sentence is cut to two lines, and the speaker's name follows only where there is one.
 * The whole sentence is also the accessibility label, so a screen reader gets the words that the
 * card cuts off.
 */
import { Text } from 'react-native';
import type { InboxItem } from '../../../contract/cases';
import { useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { ItemState } from './ItemState';

interface ItemRowProps {
  item: InboxItem;
  /**
   * Gets no argument, so the caller has to bind the item.
   */
  onPress: () => void;
}

/** A captured sentence in the list. */
export function ItemRow({ item, onPress }: ItemRowProps) {
  const t = useT();
  return (
    <PressableScale accessibilityLabel={item.raw_text} onPress={onPress}>
      <Card style={styles.card}>
        <ItemState item={item} />
        <Text numberOfLines={2} style={styles.words}>
          {item.raw_text}
        </Text>
        {item.user_name && (
          <Text numberOfLines={1} style={textStyles.text}>
            {t('sh2.inbox.by') + personName(item.user_name)}
          </Text>
        )}
      </Card>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.xs },
  words: { fontSize: t.font.md, lineHeight: 22, color: t.text },
}));
