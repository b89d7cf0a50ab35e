/*
 * Draws the cards that the server sends for the home feed, leaving out those that an earlier
 * mounting showed since the app started. The slot reads them through `useRead`, filters them
 * against a snapshot of the ids in a module-wide set, and adds what it draws to that set. Each
 * card is then drawn from its own props when its kind is known, and otherwise from its fallback.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SduiCard } from '../../../contract/assistant';
import { useRead } from '../../core/net/useRead';
import { useLocale } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Button } from '../../ui/kit/Button';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell } from '../shell/ShellContext';
import { fetchCards, routeToPage } from './feed';

/** The cards that stood above an answer since the app started. */
const seen = new Set<string>();

/** The server's own cards, each above one answer: above all the others it is in the way. */
export function SduiSlot() {
  // Copied once per mounting: the ids that the effect below adds to `seen` must not hide the cards
  // still standing here, only keep them away from the next mounting.
  const [seenBefore] = useState(() => new Set(seen));
  const { data = [] } = useRead(fetchCards);
  const cards = data.filter(({ id }) => !seenBefore.has(id));
  // Without a dependency list this runs after each render, so cards that come with a later read
  // are noted too. Adding an id again changes nothing.
  useEffect(() => {
    for (const { id } of cards) seen.add(id);
  });
  if (cards.length === 0) return null;
  return (
    <View style={styles.slot}>
      {cards.map((card) => (
        <CardRenderer key={card.id} card={card} />
      ))}
    </View>
  );
}

/** How cards of the known kinds look; others show their fallback. */
const KINDS = new Map([
  ['notice', { accent: true }],
  ['spend_sum', { accent: false }],
]);

function CardRenderer({ card: { kind, props, fallback } }: { card: SduiCard }) {
  useLocale();
  const { navigation } = useShell();
  // Falsy when the props are missing, even if the kind is in the map, so such a card is drawn from
  // its fallback as well.
  const known = props && KINDS.get(kind ?? '');
  // For an unknown kind an empty fallback title gives way to the one in the props, as `||` skips
  // empty strings.
  const title = (known ? props.title : fallback?.title || props?.title) ?? '';
  const text = (known ? props.text : fallback?.text || props?.text) ?? '';
  const action = known ? props.action : undefined;
  if (!title) return null;

  function open(route: string) {
    // A route that the app has no page for gives null, and the press then does nothing.
    const page = routeToPage(route);
    if (page) navigation.openPage(page);
  }

  return (
    <View style={[styles.card, known?.accent && styles.accent]}>
      <Text numberOfLines={2} style={styles.title}>
        {serverText(title)}
      </Text>
      {text !== '' && (
        <Text numberOfLines={3} style={styles.text}>
          {serverText(text)}
        </Text>
      )}
      {action && (
        <Button size="sm" label={serverText(action.label)} onPress={() => open(action.route)} />
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  slot: { gap: t.space.sm, marginBottom: t.space.md },
  card: {
    alignItems: 'flex-start',
    gap: 6,
    padding: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  accent: { borderColor: t.primary, backgroundColor: t.primarySoft },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
