/*
 * Lists the sources of a reply as small cards that can be pressed. A card with a record_id is
 * drawn as a visit, with photo, name and stars; one whose record_id is null or 0 is drawn as a
 * single line for a memory. The keys carry the kind as well as the id, so record 5 and memory 5
 * can stand in one list. A press passes 'record' or 'memory' to exits.onOpenSource.
 */
import { Text, View } from 'react-native';
import type { ChatCiteCard } from '../../../../contract/assistant';
import { useT } from '../../../i18n/i18n';
import { photoUrl } from '../../../ledger/photos';
import { AuthImage } from '../../../ui/kit/AuthImage';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat } from '../ChatContext';
import { shopOf, starsOf } from '../cards/act';

/** What a reply is founded on; a press leads there. */
export const Citations = ({ cards }: { cards: readonly ChatCiteCard[] }) => (
  <View style={styles.list}>
    {cards.map((card) =>
      card.record_id ? (
        <Visit key={`record-${card.record_id}`} card={card} recordId={card.record_id} />
      ) : (
        <Memory key={`memory-${card.memory_card_id}`} card={card} />
      ),
    )}
  </View>
);

/** The visit of a shop. */
function Visit({ card, recordId }: { card: ChatCiteCard; recordId: number }) {
  const t = useT();
  const { exits } = useChat();
  // Photo, date and rating may each be missing, and the card leaves out what isn't there: a date
  // of 2026-03-07 with no rating gives just the date, without the dot.
  const { photo_id, city, shop, date, rating } = card;
  // An empty shop name gets the substitute text too, which ?? would let through.
  const name = shopOf({ shop_name: shop || t('chat.page.placeNoName'), shop_city: city });
  return (
    <PressableScale onPress={() => exits.onOpenSource('record')} style={styles.card}>
      {photo_id && <AuthImage url={photoUrl(recordId, photo_id)} style={styles.photo} />}
      <View style={styles.texts}>
        <Text style={styles.title}>{name}</Text>
        <Text style={styles.sub}>{(date ?? '') + (rating ? ` · ${starsOf(rating)}` : '')}</Text>
      </View>
    </PressableScale>
  );
}

/**
 * Builds one line that is cut off when too long: the date 2026-03-07 and the title Zoo give the
 * label, then " · 2026-03-07 Zoo". Without a date its trailing space goes as well, so no double
 * gap is left.
 */
function Memory({ card: { date, title } }: { card: ChatCiteCard }) {
  const t = useT();
  const { exits } = useChat();
  return (
    <PressableScale onPress={() => exits.onOpenSource('memory')} style={styles.card}>
      <Text numberOfLines={1} style={styles.sub}>
        {`${t('chat.citeMemory')} · ${date ? `${date} ` : ''}${title ?? ''}`}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  list: { gap: t.space.sm },
  card: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    gap: 10,
    maxWidth: '100%',
    minHeight: 40,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.sm,
    borderRadius: 12,
    backgroundColor: t.pressBg,
  },
  photo: { width: 52, height: 52, borderRadius: 8 },
  texts: { flexShrink: 1, gap: 2 },
  title: { fontSize: t.font.md, color: t.text },
  sub: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
