/*
 * Shows the month's budget with its parts and holds the ways to change them. The figures are read
 * first and the parts only once a budget is set; `over` says which paper or page lies on top.
 * Opening a form copies the present budget into `seen`, and the writes from the total form and the
 * parts editor send that copy along as the state they started from. A command waiting for this
 * page is held in `told` and opens the matching form by itself, in two rounds when it names a part
 * and no total exists yet.
 */
import { useState } from 'react';
import type { MonthBudget } from '../../../contract/ledger';
import type { BudgetPools, BudgetTotal, PoolDraft } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { unlessNewer } from '../../core/net/unlessNewer';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { monthHead } from '../../i18n/days';
import { fill, t as text, useT } from '../../i18n/i18n';
import { fetchToday } from '../../ledger/summary';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { PushPage } from '../../ui/kit/PushPage';
import { Sheet } from '../../ui/kit/Sheet';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { ErrLine } from '../../ui/page/ErrLine';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { BudgetWizard } from './BudgetWizard';
import { CancelQuestion } from './CancelQuestion';
import { MonthCard } from './MonthCard';
import { PoolFacts } from './PoolFacts';
import { PoolShelf } from './PoolShelf';
import { PoolsEditor } from './PoolsEditor';
import { fetchBudgetPools, setBudget, setBudgetPools } from './service';
import { TotalForm } from './TotalForm';

interface BudgetSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the family means to spend this month, and the parts into which it divides that. */
export const BudgetSheet = (props: BudgetSheetProps) => props.visible && <Budget {...props} />;

/** What lies over the figures; a number is the place of a part. */
type Over = 'menu' | 'cancel' | 'total' | 'pools' | 'wizard' | number;

const fetchBudget = async () => (await fetchToday()).budget;

function Budget(props: BudgetSheetProps) {
  const t = useT();
  const figures = useSheetRead(fetchBudget, props);
  const budget = figures.data;
  // False also while the figures are still on their way.
  const isSet = budget?.set ?? false;
  // The parts are not read before a budget is known to be set; `visible` must come after the
  // spread to override the sheet's own.
  const shelf = useSheetRead(fetchBudgetPools, { ...props, visible: isSet });
  const writes = useSheetWrites(props, t('sh2.budget.offlineLocked'));
  const [over, setOver] = useState<Over | null>(null);
  // The function form takes the pending command once, when the sheet is mounted, and not again on
  // later renders.
  const [told, setTold] = useState(() => takePendingPageCommand('budget'));
  /** The budget as it was when a form opened, whatever others make of it meanwhile. */
  const [seen, setSeen] = useState<{ total: number | null; pools: readonly PoolDraft[] }>({
    total: null,
    pools: [],
  });

  const close = () => setOver(null);
  const leave = () => {
    // A write under way keeps its paper open, so that its outcome can still be shown there.
    if (writes.busy) return;
    // The error belongs to the paper being left and would otherwise still be held when the next
    // one opens.
    writes.setError('');
    close();
  };
  function show(what: Over) {
    // Null stands for no budget, which keeps it apart from a total of 0.
    setSeen({ total: isSet && budget ? budget.total : null, pools: shelf.data?.pools ?? [] });
    setOver(what);
  }
  // Used by the buttons and choices on screen; a told command calls `show` directly instead.
  const open = (what: Over) => writes.begin(() => show(what));

  // What was said opens its form once the figures are there; a part needs the total first.
  const toldPart = told?.name ? { name: told.name, amount: told.amount ?? null } : null;
  // While a form is open or a write runs, the command has to wait; this also keeps it from opening
  // a second time.
  const isAwaited = told !== null && over === null && !writes.busy;
  // State is set during rendering, which React allows for the component's own state; `over` is
  // then no longer null, so it doesn't repeat. Take a told part of 500 without a budget: the total
  // form opens first, and after it is stored and the parts have been read, the editor opens with
  // the 500. With a budget set, the editor waits for the parts, since `show` copies them.
  if (isAwaited && budget && (!toldPart || !isSet || shelf.data)) {
    show(toldPart && isSet ? 'pools' : 'total');
  }
  function drop() {
    // Closing alone would not do: with `told` still held and nothing open, the form would open
    // again on the next render.
    setTold(null);
    leave();
  }
  function stored() {
    // Tells whoever gave the command that it has been carried out, then forgets it so that no form
    // opens again. Without a command both steps do nothing.
    told?.onStored?.();
    setTold(null);
  }

  // Stores a total, or null to remove the budget; shared by the total form, the cancelling and the
  // wizard.
  async function storeTotal(total: number | null) {
    // Replaces only the total and takes the parts from the latest state, so nothing else in the
    // copy is lost.
    const take = (month_budget: number | null) =>
      setSeen(({ pools }) => ({ pools, total: month_budget }));
    // The callback puts the total it is handed into `seen`, so that another try starts from that
    // one and not from the outdated copy.
    await unlessNewer(
      () => setBudget(total, seen.total),
      (now: BudgetTotal) => take(now.month_budget),
    );
    // The stored total becomes the new starting point. If the wizard's parts then fail and the
    // user tries again, the total is sent with the value that was just stored.
    take(total);
  }

  const saveTotal = (total: number) =>
    void writes.save(
      async () => {
        await storeTotal(total);
        close();
        // A told part is not done with the total; `told` is kept so that the editor can follow.
        if (!toldPart) stored();
      },
      `${t('sh2.budget.savedPrefix')} ${money(total)}${t('sh2.budget.savedSuffix')}`,
    );

  // Serves the question from the menu as well as the total form, and stores null by the same path
  // as a new total.
  const cancel = () =>
    void writes.save(async () => {
      await storeTotal(null);
      close();
    }, t('sh2.budget.cleared'));

  const savePools = (pools: PoolDraft[]) =>
    void writes.save(async () => {
      // The inner `pools` are the ones handed to the callback, not the ones being saved; they
      // replace the copy while its total stays.
      await unlessNewer(
        () => setBudgetPools(pools, seen.pools),
        ({ pools }: BudgetPools) => setSeen(({ total }) => ({ total, pools })),
      );
      close();
      // A told part counts as carried out only here, after the parts were stored; on a failure the
      // command remains.
      stored();
    }, t('sh2.budget.poolsSaved'));

  function takeSplit(pools: PoolDraft[], before: readonly PoolDraft[] | undefined) {
    // Adds in whole cents, because sums of fractions drift: 0.1 and 0.2 become 10 + 20 = 30 cents
    // and so 0.3, where plain addition gives 0.30000000000000004.
    const total = pools.reduce((cents, { amount }) => cents + Math.round(amount * 100), 0) / 100;
    void writes.save(
      async () => {
        // The total goes first, as the parts divide it; if it is not stored, the parts are not
        // sent.
        await storeTotal(total);
        // `before` comes from the wizard, not from `seen`.
        await setBudgetPools(pools, before);
        close();
      },
      t('sh2.bw.donePrefix') +
        money(total) +
        t('sh2.bw.doneMid') +
        pools.length +
        t('sh2.bw.doneSuffix'),
    );
  }

  const pools = shelf.data?.pools ?? [];
  // If the list has become shorter since the part was opened, this is undefined and the paper
  // closes.
  const shown = typeof over === 'number' ? pools[over] : undefined;
  // Cuts the month out of today's date: "2020-03-05" gives "03" and so 3.
  const month = Number(dayStr(0).slice(5, 7));
  // These three share one paper, so going from the menu to the question and back changes only its
  // content. A part has a paper of its own; the editor and the wizard are pages.
  const isPaper = over === 'menu' || over === 'cancel' || over === 'total';

  return (
    <Sheet
      visible
      title={t('sh2.budget.title')}
      subtitle={budget && subtitleOf(budget, month)}
      onClose={props.onClose}
      onBack
      right={
        isSet ? (
          <Button
            variant="ghost"
            label="⋯"
            accessibilityLabel={t('sh2.budget.menuA11y')}
            disabled={writes.busy}
            onPress={() => {
              // The menu opens without `open`, so an error left from an earlier write is cleared
              // here.
              writes.setError('');
              setOver('menu');
            }}
          />
        ) : undefined
      }
      overlay={
        <>
          <BottomPaper
            visible={isPaper}
            title={t(over === 'total' ? 'sh2.budget.fieldTotal' : 'sh2.budget.title')}
            onClose={told ? drop : leave}
          >
            {over === 'menu' && (
              <>
                <ChoiceRow
                  label={t('sh2.budget.menuEditTotal')}
                  hint={t('sh2.budget.menuEditTotalDesc')}
                  onPress={() => open('total')}
                />
                <ChoiceRow
                  danger
                  label={t('sh2.budget.menuCancel')}
                  hint={t('sh2.budget.menuCancelDesc')}
                  onPress={() => open('cancel')}
                />
              </>
            )}
            {over === 'cancel' && (
              <CancelQuestion writes={writes} onBack={() => setOver('menu')} onConfirm={cancel} />
            )}
            {over === 'total' && (
              <TotalForm
                start={startOf(budget, toldPart ? null : told?.amount)}
                hint={
                  toldPart?.amount
                    ? fill(t('sh2.budget.totalFirst'), {
                        name: toldPart.name,
                        a: money(toldPart.amount),
                      })
                    : undefined
                }
                allocated={shelf.data?.allocated ?? 0}
                writes={writes}
                onClose={told ? drop : leave}
                onSave={saveTotal}
                onCancelBudget={cancel}
              />
            )}
          </BottomPaper>
          <BottomPaper visible={shown !== undefined} title={shown?.name} onClose={close}>
            {shown && typeof over === 'number' && (
              <PoolFacts
                pool={shown}
                at={over}
                isCurrent={shown.name === shelf.data?.current}
                disabled={writes.busy}
                onEdit={() => open('pools')}
              />
            )}
          </BottomPaper>
          <PushPage
            visible={over === 'pools'}
            title={t('sh2.budget.poolsTitle')}
            subtitle={fill(t('sh2.budget.poolsSub'), {
              n: shelf.data?.limits.maxPools ?? 6,
              t: money(budget?.total),
            })}
            onBack={told ? drop : leave}
          >
            {over === 'pools' && (
              <PoolsEditor
                pools={seen.pools}
                told={toldPart}
                total={budget?.total ?? 0}
                most={shelf.data?.limits.maxPools ?? 6}
                writes={writes}
                onCancel={told ? drop : leave}
                onSubmit={savePools}
              />
            )}
          </PushPage>
          <PushPage visible={over === 'wizard'} title={t('sh2.bw.entryTitle')} onBack={leave}>
            {over === 'wizard' && (
              <BudgetWizard writes={writes} onExit={leave} onSubmit={takeSplit} />
            )}
          </PushPage>
        </>
      }
    >
      <Listing
        list={figures}
        tip={writes.tip}
        offline={t('sh2.budget.offline')}
        failed={t('sh2.budget.loadFail')}
      >
        {(figures) =>
          figures.set ? (
            <>
              <MonthCard budget={figures} month={month} current={shelf.data?.current} />
              {shelf.error && (
                <ErrLine
                  text={messageOf(shelf.error, t('sh2.budget.poolsFail'))}
                  onRetry={shelf.reload}
                />
              )}
              {shelf.data && (
                <PoolShelf shelf={shelf.data} onOpen={setOver} onEdit={() => open('pools')} />
              )}
            </>
          ) : (
            <>
              <EmptyBox
                size={72}
                text={t('sh2.budget.unsetTitle')}
                hint={t('sh2.budget.unsetHint')}
              />
              <Button
                block
                size="lg"
                label={t('sh2.budget.wizardBtn')}
                onPress={() => open('wizard')}
              />
              <Button
                block
                size="lg"
                variant="secondary"
                label={t('sh2.budget.quickBtn')}
                onPress={() => open('total')}
              />
            </>
          )
        }
      </Listing>
    </Sheet>
  );
}

/**
 * Stands outside the component and so uses the plain translation function, imported as `text`,
 * instead of the hook.
 */
function subtitleOf({ set, daysLeft }: MonthBudget, month: number): string {
  const m = monthHead(month);
  if (!set) return fill(text('sh2.budget.subNoBudget'), { m });
  // Both 1 and 0 count as the last day; from 2 on the number of days is named.
  if (daysLeft <= 1) return fill(text('sh2.budget.subLast'), { m });
  return fill(text('sh2.budget.sub'), { m, n: daysLeft });
}

/** What the field for the total begins with: what was said, else the total as it is. */
function startOf(budget: MonthBudget | undefined, told: number | null | undefined): string {
  // An amount told for a part arrives here as null and must not fill the total. Told 3000 gives
  // "3000"; with nothing told, a set budget of 2000 gives "2000" and an unset one an empty field.
  if (told) return String(told);
  return budget?.set ? String(budget.total) : '';
}
