/*
 * Draws one changelog entry as a card with a pressable head and a list of sentences below it. The
 * card keeps no state: the parent says through expanded whether the list shows, and decides in
 * onPress what a press changes.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Growing } from '../../ui/kit/Growing';
import { Icon } from '../../ui/kit/Icon';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Tag } from '../../ui/kit/Tag';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import type { ChangelogEntry } from './changelog';

interface EntryCardProps {
  /**
   * Its sentences serve as React keys, so no two items of one entry may be the same.
   */
  entry: ChangelogEntry;
  /** The app is of that version. */
  running: boolean;
  /**
   * Also decides the chevron and the state told to screen readers.
   */
  expanded: boolean;
  onPress: () => void;
}

/** What one version brought; its head opens and closes the rest. */
export function EntryCard({ entry, running, expanded, onPress }: EntryCardProps) {
  const t = useT();
  // Names what a press will do, not how the card stands: an expanded card offers to collapse. It
  // follows the title in the head's label, by which the tests find the card.
  const action = t(expanded ? 'ms.whatsnew.collapse' : 'ms.whatsnew.expand');
  return (
    <Pocket stitch={false}>
      <PressableScale
        accessibilityLabel={`${entry.title} ${action}`}
        accessibilityState={{ expanded }}
        onPress={onPress}
        ripple={false}
        style={styles.head}
      >
        <View style={styles.texts}>
          <Text style={styles.title}>{entry.title}</Text>
          <View style={styles.about}>
            <Text style={styles.version}>{entry.version}</Text>
            {running && <Tag text={t('ms.whatsnew.inUse')} />}
          </View>
        </View>
        <Icon name={expanded ? 'chevronDown' : 'chevronRight'} size={16} color={tokens.textMuted} />
      </PressableScale>
      <Growing>
        {expanded && (
          <View style={styles.items}>
            {entry.items.map((item) => (
              <View key={item} style={styles.item}>
                <Text style={styles.text}>·</Text>
                <Text style={[styles.text, styles.beside]}>{item}</Text>
              </View>
            ))}
          </View>
        )}
      </Growing>
    </Pocket>
  );
}

/**
 * The flex of texts pushes the chevron to the far edge and makes a long title wrap before it. The
 * flex of beside does the same for an item, so its further lines stay clear of the dot. Dot and
 * sentence share one line height, which keeps the dot level with the first line.
 */
const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, padding: t.space.lg },
  texts: { flex: 1, gap: t.space.xs },
  title: { fontSize: t.font.md, lineHeight: 21, fontWeight: t.weight.medium, color: t.text },
  about: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  version: { fontSize: t.font.sm, fontFamily: t.font.num, color: t.textSub },
  items: { gap: t.space.sm, paddingHorizontal: t.space.lg, paddingBottom: t.space.lg },
  item: { flexDirection: 'row', gap: t.space.sm },
  text: { fontSize: t.font.base, lineHeight: 21, color: t.textSub },
  beside: { flex: 1 },
}));
