/*
 * Shows one inbox item in full and offers the step its status allows. useSheetRead loads the item
 * with its events, Listing hands both to the render function, and the status picks what stands
 * below the card: Decide for needs_confirm, a button to the cases for done, a note and a repeat
 * button for failed, the repeat button alone for cancelled. With another status there is just the
 * card and the history. Confirming and cancelling both run through decide, so they share one way
 * of saving and of dealing with a refusal.
 */
import { Text } from 'react-native';
import type { InboxItem } from '../../../contract/cases';
import type { FamilyMember } from '../../../contract/people';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { Button } from '../../ui/kit/Button';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { cancelInbox, confirmInbox, getInbox } from '../inbox';
import { BackToList } from '../task/BackToList';
import { History } from '../task/History';
import { Decide } from './Decide';
import { ItemState } from './ItemState';

interface ItemDetailProps {
  id: InboxItem['id'];
  host: SheetHost;
  members: readonly FamilyMember[];
  /**
   * Used by both decisions and handed to Decide; Listing gets its tip and error, so the outcome of
   * a write is told in the same place as that of the read.
   */
  writes: SheetWrites;
  /** The same sentence shall be kept anew. */
  onRepeat: (words: string) => void;
  /**
   * Offered only while the status is done.
   */
  onOpenCases: () => void;
  /**
   * The link for it stands outside Listing, so the user can go back while the item is still
   * loading or couldn't be read.
   */
  onBack: () => void;
}

/** One sentence as it was said, and what shall become of it. */
export function ItemDetail({ id, host, members, writes, ...props }: ItemDetailProps) {
  const t = useT();
  const reading = useSheetRead(() => getInbox(id), host);

  // Runs one write and names the text for its success. A falsy result from save makes the item
  // load again, so the status, and with it the buttons on offer, follows what the server holds
  // now; a truthy result starts no read here.
  async function decide(write: () => Promise<unknown>, done: string) {
    // Somebody else may have decided meanwhile.
    if (!(await writes.save(write, done))) void reading.refresh();
  }

  return (
    <>
      <BackToList label={t('sh2.inbox.back')} onPress={props.onBack} />
      <Listing
        list={reading}
        tip={writes.tip}
        error={writes.error}
        offline={t('sh2.inbox.offline')}
        failed={t('sh2.common.loadFailed')}
      >
        {({ item, events }) => (
          <>
            <Card style={styles.card}>
              <ItemState item={item} />
              <Text style={textStyles.text}>{t('sh2.inbox.rawBox')}</Text>
              <Text style={styles.words}>{item.raw_text}</Text>
              {item.user_name && (
                <Text style={textStyles.text}>
                  {t('sh2.inbox.by') + personName(item.user_name)}
                </Text>
              )}
            </Card>
            {item.status === 'needs_confirm' && (
              <Decide
                item={item}
                members={members}
                writes={writes}
                onConfirm={(card) => decide(() => confirmInbox(id, card), t('sh2.inbox.confirmed'))}
                onLetGo={() => decide(() => cancelInbox(id), t('sh2.inbox.cancelled'))}
              />
            )}
            {item.status === 'done' && (
              <Button
                block
                size="lg"
                label={t('sh2.inbox.openCases')}
                onPress={props.onOpenCases}
              />
            )}
            {item.status === 'failed' && (
              <Text style={textStyles.text}>{t('sh2.inbox.failedNote')}</Text>
            )}
            {(item.status === 'failed' || item.status === 'cancelled') && (
              <Button
                block
                size="lg"
                variant="secondary"
                label={t('sh2.inbox.repeat')}
                onPress={() => props.onRepeat(item.raw_text)}
              />
            )}
            <History
              title={t('sh2.inbox.timeline')}
              steps={events.map(({ actor_name, event, ...step }) => ({
                ...step,
                who: personName(actor_name),
                what: t(`sh2.inbox.ev_${event}`),
              }))}
            />
          </>
        )}
      </Listing>
    </>
  );
}

/**
 * The border on the left sets the user's own words apart from the labels around them.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  words: {
    paddingLeft: t.space.md,
    borderLeftWidth: 3,
    borderLeftColor: t.stitch,
    fontSize: t.font.lg,
    lineHeight: 26,
    color: t.text,
  },
}));
