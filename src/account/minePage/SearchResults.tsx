/*
 * Shows the rows that match the word, grouped under the titles of their drawers, or an empty state
 * with a way to the chat.
 */
import { Text, View } from 'react-native';
import type { Destination } from '../../core/places';
import { fill, useT } from '../../i18n/i18n';
import { BigBtn } from '../../ui/kit/BigBtn';
import { PemmoPaw } from '../../ui/mascot/PemmoPaw';
import { themedStyles } from '../../ui/theme/tokens';
import { searchDrawers } from './drawers';
import { Places } from './Places';

interface SearchResultsProps {
  /**
   * Expected trimmed and not empty; the page shows its cards otherwise.
   */
  word: string;
  onOpen: (to: Destination) => void;
}

/** What the drawers hold under a word; who finds nothing can ask the mascot. */
export function SearchResults({ word, onOpen }: SearchResultsProps) {
  const t = useT();
  // The translator goes in too, because the search runs over the texts in the user's language and
  // not over their keys.
  const found = searchDrawers(word, t);
  if (found.length > 0) {
    return found.map(({ drawer, rows }) => (
      <Places key={drawer.key} title={t(drawer.title)} rows={rows} onOpen={onOpen} />
    ));
  }
  // Marked as a live region, so that a screen reader tells of the empty result while the focus
  // stays in the search field.
  return (
    <View accessibilityLiveRegion="polite" style={styles.none}>
      <PemmoPaw size={56} />
      <Text style={styles.title}>{fill(t('pg.mine.searchEmpty'), { k: word })}</Text>
      <Text style={styles.hint}>{t('pg.mine.searchAsk')}</Text>
      <BigBtn label={t('pg.mine.searchAskBtn')} onPress={() => onOpen('chat')} />
    </View>
  );
}

const styles = themedStyles((t) => ({
  none: { alignItems: 'center', gap: t.space.sm, paddingVertical: t.space.xl },
  title: { fontSize: t.font.md, lineHeight: 22, textAlign: 'center', color: t.text },
  hint: {
    marginBottom: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 19,
    textAlign: 'center',
    color: t.textSub,
  },
}));
