/*
 * Lays out a whole card from its act: the texts from `actTexts`, then the parts that let the user
 * correct the offer, and last `ActState` with the buttons or the outcome. It keeps no state of its
 * own. A correction goes through `cards` into the act in the store, and the card is drawn again
 * from the new `act`, so title, chips and buttons agree.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../../i18n/i18n';
import { Chip } from '../../../ui/kit/Chip';
import { Card } from '../../../ui/page/Card';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat } from '../ChatContext';
import { ActState } from './ActState';
import type { ChatAct } from './act';
import { linesOf, titleOf } from './actTexts';
import { CityRow } from './CityRow';

/** What a reply offers to do, and what became of it. */
export function ActionCard({ id, act }: { id: string; act: ChatAct }) {
  const t = useT();
  const { action, bill } = act;
  // Only cards made from photos have a bill; for others this is 0. The count is shown from two
  // photos on.
  const photos = bill?.files.length ?? 0;
  // The city can be corrected here only for a place that still waits, as its draft is stored on
  // confirming. A taste gets its city row from `ActState`, below the stars.
  return (
    <Card padding="sm" style={styles.card}>
      <Text style={styles.title}>{titleOf(action)}</Text>
      {linesOf(action).map((line) => (
        <Text key={line} numberOfLines={2} style={styles.line}>
          {line}
        </Text>
      ))}
      {action.kind === 'place' && act.state === 'pending' && (
        <CityRow
          id={id}
          city={action.draft.shop_city}
          known="chat.place.cityGuess"
          unknown="chat.place.cityUnknown"
        />
      )}
      {bill && bill.candidates.length > 0 && <EntryChoice id={id} act={act} />}
      {photos > 1 && (
        <Text style={styles.line}>{fill(t('chat.page.imgCount'), { n: photos })}</Text>
      )}
      <ActState id={id} act={act} />
    </Card>
  );
}

/** Which entry the photos belong to. */
function EntryChoice({ id, act: { action, bill } }: { id: string; act: ChatAct }) {
  const t = useT();
  const { cards } = useChat();
  // Without a sum no new entry can be made, so the chip for one is left out and only the existing
  // entries can be picked.
  const known = action.kind === 'record' && action.draft.amount > 0;
  // The chosen target lights one chip: 12 lights the entry with id 12, and null lights the one for
  // a new entry. The choice also changes the confirm label, and with a target set `missingIn` no
  // longer asks for an amount.
  return (
    <View role="group" accessibilityLabel={t('chat.page.pickBill')} style={styles.choice}>
      <Text style={styles.line}>{t('chat.page.pickBill')}</Text>
      {bill?.candidates.map((entry) => (
        <Chip
          key={entry.id}
          label={entry.label}
          on={bill.targetRecordId === entry.id}
          onPress={() => cards.setActTarget(id, entry.id)}
        />
      ))}
      {known && (
        <Chip
          label={t('chat.page.newBill')}
          on={bill?.targetRecordId === null}
          onPress={() => cards.setActTarget(id, null)}
        />
      )}
    </View>
  );
}

/**
 * The card is as wide as its content needs, but at least 220 and never wider than its parent.
 */
const styles = themedStyles((t) => ({
  card: { alignSelf: 'flex-start', gap: 6, minWidth: 220, maxWidth: '100%' },
  title: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  line: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  choice: { alignItems: 'flex-start', gap: 6, paddingTop: t.space.xs },
}));
