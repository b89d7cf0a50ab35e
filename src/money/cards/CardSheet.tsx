/*
 * Shows the user's credit cards in a sheet and lets them add, charge, repay, edit or delete one.
 * The card list is read in the outer component and handed to an inner one that is mounted only
 * while the sheet is visible, so index, open paper and messages start anew with each opening. One
 * index picks the card on top, and stack, bill and recent entries follow it. Forms lie on a paper
 * above the list; their writes share one busy, error and tip state. A pending page command with an
 * amount can open the repay form by itself, once its card is found.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { CardChanges, CreditCard } from '../../../contract/money';
import { useFresh } from '../../core/net/useFresh';
import type { Reading } from '../../core/net/useRead';
import { useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { pause } from '../../core/pause';
import { useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { fetchCategories } from '../../ledger/categories';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { toast } from '../../ui/kit/toast';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { AddCard } from './AddCard';
import { Bill } from './Bill';
import { CardDetail, type Mode } from './CardDetail';
import { CardStack, LEAVE_MS } from './CardStack';
import { ledgerOf } from './ledgerOf';
import { Overview } from './Overview';
import { pickCard } from './pickCard';
import { Recent } from './Recent';
import { consumeCard, createCard, deleteCard, fetchCards, repayCard, updateCard } from './service';

interface CardSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** The user's credit cards, with what is owed on them. */
export function CardSheet(props: CardSheetProps) {
  const list = useSheetRead(fetchCards, props, { kept: true });
  return props.visible && <Cards {...props} list={list} />;
}

/**
 * Kept outside the component, so the reader gets the same function on every render. Income
 * categories are dropped, as a charge on a card is an expense.
 */
const fetchSpendings = async () =>
  (await fetchCategories()).filter(({ type }) => type === 'expense');

/** What lies over the cards: a new one, or what is done with one. */
type Paper = 'new' | { id: CreditCard['id']; mode: Mode };

function Cards({ list, ...props }: CardSheetProps & { list: Reading<CreditCard[]> }) {
  const t = useT();
  const ledger = ledgerOf(useTheme().dark);
  // One set of busy, error and tip serves the list and both papers, so a message left over from
  // one would show up in the other unless it is cleared on the way.
  const writes = useSheetWrites(props);
  const { data: accounts = [] } = useRead(fetchAccounts);
  const { data: categories = [] } = useRead(fetchSpendings);
  // May point past the end after a deletion; readers clamp it instead of correcting it.
  const [index, setIndex] = useState(0);
  const [leaving, setLeaving] = useState(false);
  const [managing, setManaging] = useState(false);
  const [paper, setPaper] = useState<Paper | null>(null);
  const cards = list.data ?? [];
  const count = cards.length;
  // With 2 cards left and index 2, min(2, 1) shows the last one. With no cards the position is -1,
  // which gives undefined, and the empty box is shown.
  const top = cards[Math.min(index, count - 1)];
  // Null is an 'object' too, hence the optional id. The card is looked up by id in the current
  // list, so the form gets reloaded values, and a card that has gone from the list hides its
  // paper.
  const opened = typeof paper === 'object' ? cards.find(({ id }) => id === paper?.id) : undefined;

  // Passed as a function so the command is taken when the component mounts, not again on each
  // render. It is kept until a repayment for the spoken card is stored.
  const [told, setTold] = useState(() => takePendingPageCommand('cards'));
  // A command without an amount starts no search, as there would be nothing to fill in.
  const [seeks, setSeeks] = useState(Boolean(told?.amount));
  // Which card may use the command: one id, 'any' when the user has to choose, or null before a
  // search has settled it.
  const [toldFor, setToldFor] = useState<CreditCard['id'] | 'any' | null>(null);
  // The condition keeps the search from opening a form over an open paper or in the middle of a
  // write.
  useFresh(list, seeks && paper === null && !writes.busy, seek);

  /** Finds the card that was spoken of. */
  function seek() {
    const { amount, hint } = told ?? {};
    // Without a hint, just a sole card counts as 'one'. With a hint, name or bank must contain it
    // or be contained in it, spaces ignored: "gold" fits neither "Gold Travel" nor "GOLD", as case
    // matters.
    const picked = pickCard(cards, hint);
    // Without a card there is nothing to repay: the first one is looked at again.
    if (count > 0) setSeeks(false);
    // The card is marked before its form opens, so the form receives the command at its first
    // render.
    if (picked.kind === 'one') {
      setToldFor(picked.card.id);
      open(picked.card, 'repay');
      say(t('sh.card.prefillPre') + amount + t('sh.card.prefillPost'));
      return;
    }
    // Reached with no card, or with a single one that doesn't fit the hint. Neither leaves a
    // choice to offer, so no tip is shown and the command stays unassigned.
    if (count < 2) return;
    // The user picks one.
    setToldFor('any');
    // Of 3 cards, a hint that fits 2 names the number 2; no hint, or one that fits none, names all
    // 3 and the amount.
    say(
      picked.kind === 'many'
        ? t('sh.card.manyPre') + picked.cards.length + t('sh.card.manyPost')
        : t('sh.card.catchPre') + count + t('sh.card.catchMid') + amount + t('sh.card.catchPost'),
    );
  }

  function say(text: string) {
    writes.setTip({ text, refused: false });
  }

  // Brings the card to the top as well, so it is the one seen when the paper closes. The card must
  // come from the current list: indexOf compares objects, and a copy would give -1.
  function open(card: CreditCard, mode: Mode) {
    setIndex(cards.indexOf(card));
    setManaging(false);
    setPaper({ id: card.id, mode });
  }
  // Clears what an earlier action left before a press starts the next one. The search doesn't go
  // through here, since it sets a tip of its own.
  function begin(what: () => void) {
    writes.setError('');
    writes.setTip(null);
    what();
  }
  // While a write runs the paper stays, so its outcome still has a place to appear. The error is
  // cleared because the list would show it as soon as the paper is gone.
  function leave() {
    if (writes.busy) return;
    writes.setError('');
    setPaper(null);
  }
  // Waits as long as the top card takes to leave, then changes the index, so the swap happens when
  // the old card has faded out. Taps during the wait are ignored. From the last of 3 cards, (2 +
  // 1) % 3 leads back to the first.
  async function cycleCard() {
    if (leaving) return;
    setLeaving(true);
    await pause(LEAVE_MS);
    setIndex((Math.min(index, count - 1) + 1) % count);
    setLeaving(false);
  }

  // Decides both whether a form is prefilled and whether a repayment settles the command.
  const isTold = (card: CreditCard) => told && (toldFor === 'any' || toldFor === card.id);

  // The command is reported as stored only after the repayment went through. If the request
  // throws, the steps below it are skipped: command and paper stay for another try. Clearing the
  // command keeps the next repayment from being prefilled with the same amount.
  const repay = (card: CreditCard, payment: Parameters<typeof repayCard>[1]) =>
    void writes.save(async () => {
      await repayCard(card.id, payment);
      if (isTold(card)) {
        told?.onStored?.();
        setTold(null);
      }
      setPaper(null);
    }, t('sh.card.repaid'));

  // Hands the booked answer on, because the success message depends on its status: pending entries
  // get a text of their own.
  const consume = (card: CreditCard, charge: Parameters<typeof consumeCard>[1]) =>
    void writes.save(
      async () => {
        const booked = await consumeCard(card.id, charge);
        setPaper(null);
        return booked;
      },
      ({ confirm_status }) =>
        t(confirm_status === 'pending' ? 'sh.card.consumePending' : 'sh.card.consumed'),
    );

  async function edit(card: CreditCard, changes: CardChanges) {
    const saved = await writes.save(() => updateCard(card.id, changes));
    // The form stays open, and a long one hides what the sheet could say.
    if (saved) toast(t('sh.common.editOk'), { tone: 'success' });
  }

  // The index is left alone; clamping finds the next card to show.
  const remove = (card: CreditCard) =>
    void writes.save(async () => {
      await deleteCard(card.id);
      setPaper(null);
    }, t('sh.common.deleted'));

  // If the sheet was empty and a command is waiting, the search is still on, so closing the paper
  // lets it look at the new card.
  const add = (card: Parameters<typeof createCard>[0]) =>
    void writes.save(async () => {
      await createCard(card);
      setPaper(null);
    }, t('sh.card.added'));

  // Built once for both the filled and the empty list. It is the main button while there is no
  // card, and steps back behind charging and repaying afterwards.
  const addButton = (
    <Button
      block
      size="lg"
      variant={count > 0 ? 'secondary' : 'primary'}
      label={t('sh.card.add')}
      disabled={writes.busy}
      onPress={() => begin(() => setPaper('new'))}
    />
  );

  // The detail form is keyed by card and mode, so changing either one mounts a new form instead of
  // carrying typed text over. Tip and error are withheld from the list while a paper is open; the
  // forms get them through the shared writes.
  return (
    <Sheet
      visible
      title={t('sh.card.title')}
      background={ledger.bg}
      onClose={props.onClose}
      onBack
      overlay={
        <>
          <BottomPaper visible={opened !== undefined} title={opened?.name} onClose={leave}>
            {opened && typeof paper === 'object' && paper && (
              <CardDetail
                key={`${opened.id} ${paper.mode}`}
                card={opened}
                start={paper.mode}
                told={isTold(opened) ? told : null}
                categories={categories}
                accounts={accounts}
                writes={writes}
                onClose={leave}
                onConsume={(charge) => consume(opened, charge)}
                onRepay={(payment) => repay(opened, payment)}
                onEdit={(changes) => edit(opened, changes)}
                onDelete={() => remove(opened)}
              />
            )}
          </BottomPaper>
          <BottomPaper visible={paper === 'new'} title={t('sh.card.add')} onClose={leave}>
            {paper === 'new' && (
              <AddCard
                name={(count === 0 && told?.amount && told.hint) || ''}
                writes={writes}
                onCancel={leave}
                onSubmit={add}
              />
            )}
          </BottomPaper>
        </>
      }
    >
      <Listing
        list={list}
        tip={paper ? null : writes.tip}
        error={paper ? '' : writes.error}
        offline={t('sh.common.offline')}
        failed={t('sh.common.loadFailed')}
      >
        {() =>
          top ? (
            <>
              <View style={styles.head}>
                <Text style={[styles.count, { color: ledger.ink }]}>
                  {count + t('sh.card.cardsUnit', count)}
                </Text>
                <Button
                  variant="ghost"
                  flush="right"
                  label={t(managing ? 'sh.card.collapse' : 'sh.card.manage')}
                  onPress={() => setManaging(!managing)}
                />
              </View>
              {managing && (
                <Overview cards={cards} onOpen={(card) => begin(() => open(card, 'edit'))} />
              )}
              <Text style={[styles.hint, { color: ledger.muted }]}>
                {count > 1
                  ? `${t('sh.card.stackHint')} · ${cards.indexOf(top) + 1}/${count}`
                  : t('sh.card.onlyOne')}
              </Text>
              <CardStack top={top} count={count} leaving={leaving} onNext={cycleCard} />
              <Bill card={top} />
              <Recent card={top} onUnauthorized={props.onUnauthorized} />
              <View style={styles.buttons}>
                <Button
                  size="lg"
                  label={t('sh.card.record')}
                  disabled={writes.busy}
                  onPress={() => begin(() => open(top, 'consume'))}
                  beside
                />
                <Button
                  size="lg"
                  variant="secondary"
                  label={t('sh.card.repayThis')}
                  disabled={writes.busy}
                  onPress={() => begin(() => open(top, 'repay'))}
                  beside
                />
              </View>
              {addButton}
            </>
          ) : (
            <>
              <EmptyBox size={132} text={t('sh.card.empty')} hint={t('sh.card.emptyHint')} />
              {addButton}
            </>
          )
        }
      </Listing>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold },
  hint: { fontSize: t.font.sm, lineHeight: 17, textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
