/*
 * Draws the home page from a summary handed in by the caller, plus accounts and family members
 * that it reads itself. Nothing is drawn until the data kept on the phone has been read; after
 * that each card shows a dash, an empty line or older values until its own data arrives, and then
 * redraws in place. The cards hold no data of their own: presses go back to the caller through
 * onOpen and onResumeSay.
 */
import { useRef, useState } from 'react';
import { Animated, type ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Account, HomeSummary } from '../../../contract/ledger';
import type { FamilyMember } from '../../../contract/people';
import { PemmoNote, recallNote } from '../../answers/kit/PemmoNote';
import { useTotalText } from '../../core/hiddenTotals';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useSheetRead } from '../../core/net/useSheetRead';
import type { Destination } from '../../core/places';
import { fetchFamilyMe } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { fetchAccounts, lastAccounts } from '../../ledger/accounts';
import { Bars } from '../../reports/charts/Bars';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { Growing } from '../../ui/kit/Growing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CTitle } from '../../ui/page/CardHeader';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { FamRow } from '../../ui/page/FamRow';
import { MiniList } from '../../ui/page/MiniList';
import { usePagePlace } from '../../ui/page/pagePlace';
import { StatStrip } from '../../ui/page/StatStrip';
import { shellStyles } from '../../ui/page/shellStyles';
import { NATIVE_DRIVER } from '../../ui/theme/nativeDriver';
import { placeOfAssigned } from '../loops/loops';

interface TodayCardsProps {
  /**
   * Null until there is a summary: the figures are then dashes, and the chart and the to-dos show
   * their empty lines.
   */
  data: HomeSummary | null;
  /** Of the family, as far as they are known already. */
  members?: readonly FamilyMember[];
  onOpen: (to: Destination) => void;
  /** So many sentences and photos wait to be recorded. */
  pendingSay?: number;
  /**
   * Called by the heading's action and by the row below it alike.
   */
  onResumeSay: () => void;
  offline?: boolean;
}

/** The home page of the traditional mode: the family's month and what is open today. */
export function TodayCards({
  data,
  members: known = [],
  onOpen,
  pendingSay = 0,
  onResumeSay,
  offline,
}: TodayCardsProps) {
  const t = useT();
  const total = useTotalText();
  // What isn't there yet has its place in the cards, so no failure has to be told.
  const accounts = useSheetRead(fetchAccounts, {}).data;
  // Stays empty until readKept has resolved, and the page waits for it below. The hooks all stand
  // above that early return, since their number and order must be the same in each render.
  const kept = useRead(readKept).data;
  // The members passed in serve only while the read has no data. An empty list that was read
  // replaces them too, as ?? looks for null and undefined alone.
  const members = useRead(fetchFamilyMe).data?.members ?? known;
  // Made once per mount through the initializer; a new value on each render would lose the scroll
  // position that the note follows.
  const [scrolled] = useState(() => new Animated.Value(0));
  const scroll = useRef<ScrollView>(null);
  // Its props are spread on the scroll view before that view's own onScroll, which replaces
  // place.onScroll. It is therefore handed on as the listener of Animated.event; without that, the
  // place would no longer hear of scrolling.
  const place = usePagePlace(scroll);
  // Only undefined becomes a dash; an amount of 0 is still written as an amount.
  const figure = (amount: number | undefined) => (amount === undefined ? '—' : total(amount));
  const month = data?.month;
  if (!kept) return null;

  // Scrolling writes its offset into scrolled, which moves the note without a render. The native
  // driver handles opacity and transform but no layout properties, so lagging has to keep to those
  // two. In the chart, slice(8, 10) takes the day out of a date written YYYY-MM-DD.
  return (
    <Animated.ScrollView
      ref={scroll}
      {...place}
      showsVerticalScrollIndicator={false}
      style={fadedEdges.foot}
      scrollEventThrottle={16}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], {
        useNativeDriver: NATIVE_DRIVER,
        listener: place.onScroll,
      })}
      contentContainerStyle={shellStyles.page}
    >
      <Animated.View style={lagging(scrolled)}>
        <PemmoNote dismissKey="today" text={t('pg.today.note')} />
      </Animated.View>
      {/* What comes late, or by itself, doesn't push the rest away at once. */}
      <Growing>
        <View style={styles.news}>
          {offline && (
            <Card>
              <Text style={textStyles.text}>{t('pg.today.offline')}</Text>
            </Card>
          )}
          <StatStrip
            items={[
              { k: t('pg.today.balance'), v: figure(month?.balance), tone: 'bl' },
              { k: t('rec.typeExpense'), v: figure(month?.expense), tone: 'exp' },
              { k: t('rec.typeIncome'), v: figure(month?.income), tone: 'inc' },
            ]}
          />
          <Balances accounts={accounts} before={kept.accounts} onPress={() => onOpen('accounts')} />
          {pendingSay > 0 && (
            <Card>
              <CTitle action={t('pg.today.resumeAction')} onAction={onResumeSay}>
                {t('pg.today.resumeTitle')}
              </CTitle>
              <MiniList
                rows={[
                  {
                    label: t('pg.today.justSaid'),
                    value: `${pendingSay} ${t('pg.today.pendingUnit', pendingSay)}`,
                    tone: 'exp',
                    onPress: onResumeSay,
                  },
                ]}
              />
            </Card>
          )}
        </View>
      </Growing>
      <Card>
        <CTitle action={t('pg.today.statsAction')} onAction={() => onOpen('stats')}>
          {t('pg.today.shapeTitle')}
        </CTitle>
        {data?.trend7?.length ? (
          <Bars
            data={data.trend7.map(({ date, expense }) => ({
              key: date,
              label: date.slice(8, 10),
              value: Number(expense),
            }))}
          />
        ) : (
          <EmptyLine text={t('pg.today.noExpense')} />
        )}
      </Card>
      <Todos pending={data?.pending} onOpen={onOpen} />
      <Card>
        <CTitle action={t('pg.manageAction')} onAction={() => onOpen('family')}>
          {t('pg.today.familyTitle')}
        </CTitle>
        {members.length > 0 ? (
          members.map((member, index) => (
            <FamRow key={member.user_id} m={member} last={index === members.length - 1} />
          ))
        ) : (
          <Home family={data?.family} onPress={() => onOpen('family')} />
        )}
      </Card>
    </Animated.ScrollView>
  );
}

/** What the phone knows by itself comes before the page shows, so that nothing moves on it afterwards. */
async function readKept() {
  // Both are read at once. Nothing is done with what recallNote returns; it is awaited so that it
  // has finished before PemmoNote mounts, and its key has to equal the dismissKey given there.
  const [accounts] = await Promise.all([lastAccounts(), recallNote('today')]);
  // Wrapped in an object, so that a phone with no remembered accounts still gives something truthy
  // and the page shows.
  return { accounts };
}

/** Stays a little behind while the page scrolls, and fades. */
const lagging = (scrolled: Animated.Value) => ({
  opacity: scrolled.interpolate({
    inputRange: [0, 180],
    outputRange: [1, 0.62],
    extrapolate: 'clamp',
  }),
  transform: [
    {
      translateY: scrolled.interpolate({
        inputRange: [0, 220],
        outputRange: [0, 40],
        extrapolate: 'clamp',
      }),
    },
  ],
});

/**
 * Limits the rows, not the total: with five shared accounts, three are listed and the last row
 * sums all five.
 */
const SHOWN_ACCOUNTS = 3;

interface BalancesProps {
  /**
   * Undefined until they are read. An empty list counts as an answer and takes the card away, even
   * if there were accounts at the last visit.
   */
  accounts: readonly Account[] | undefined;
  /** Those of the last visit: they keep the place until the balances are there. */
  before: readonly Account[] | undefined;
  onPress: () => void;
}

/** What is in the accounts that the family shares. */
function Balances({ accounts, before = [], onPress }: BalancesProps) {
  const t = useT();
  const total = useTotalText();
  // Remembered accounts stand in only while the read has none, and the rest of the card works on
  // this one filtered list.
  const shared = (accounts ?? before).filter(({ visibility }) => visibility === 'family');
  if (shared.length === 0) return null;
  // Remembered accounts give the names and the number of rows, but their amounts stay dashes until
  // fresh ones are there. The muted tone follows the amount in either case, so an account
  // remembered at -20 is a muted dash.
  const row = (label: string, amount: number) => ({
    label,
    value: accounts ? total(amount) : '—',
    onPress,
    ...(amount < 0 && { tone: 'mute' as const }),
  });
  // A balance that is missing or isn't a number counts as 0, so one such account can't turn the
  // total into NaN.
  const balanceOf = ({ balance }: Account) => Number(balance) || 0;
  // Added up in whole cents, as decimal fractions drift: 0.1 and 0.2 become 10 + 20 = 30, shown as
  // 0.3, where adding them directly gives 0.30000000000000004. Rounding each account matters too,
  // since 100 * 19.99 falls just short of 1999.
  const sum = shared.reduce((cents, account) => cents + Math.round(100 * balanceOf(account)), 0);
  return (
    <Card>
      <CTitle action={t('pg.today.accountsAll')} onAction={onPress}>
        {t('pg.today.accounts')}
      </CTitle>
      <MiniList
        rows={[
          ...shared
            .slice(0, SHOWN_ACCOUNTS)
            .map((account) => row(account.name, balanceOf(account))),
          row(t('pg.today.accountsTotal'), sum / 100),
        ]}
      />
    </Card>
  );
}

interface TodosProps {
  pending: HomeSummary['pending'] | undefined;
  onOpen: TodayCardsProps['onOpen'];
}

function Todos({ pending, onOpen }: TodosProps) {
  const t = useT();
  // Undefined as long as pending is. The const assertion keeps unit, tone and to as literal types
  // instead of plain strings, which t and onOpen can then check.
  const rows =
    pending &&
    ([
      {
        label: t('pg.today.todoUndone'),
        n: pending.reminders,
        unit: 'pg.unitItems',
        tone: 'exp',
        to: 'remind',
      },
      {
        label: t('pg.today.todoConfirm'),
        n: pending.confirms,
        unit: 'pg.unitRecords',
        tone: 'exp',
        to: 'remind',
      },
      {
        label: t('pg.today.todoAssigned'),
        n: pending.assigned_to_me,
        unit: 'pg.unitItems',
        tone: 'mute',
        to: placeOfAssigned(pending),
      },
    ] as const);
  // Reminders and confirms decide whether there is a list. Once it shows, it has all three rows,
  // zeros included: with 1 reminder and 0 confirms, the second row reads 0.
  return (
    <Card>
      <CTitle action={t('pg.allAction')} onAction={() => onOpen('remind')}>
        {t('pg.today.todoTitle')}
      </CTitle>
      {rows && pending.reminders + pending.confirms > 0 ? (
        <MiniList
          rows={rows.map(({ label, n, unit, tone, to }) => ({
            label,
            value: `${n} ${t(unit, n)}`,
            tone,
            // The destination is the row's own, so assigned items open wherever placeOfAssigned
            // points.
            onPress: () => onOpen(to),
          }))}
        />
      ) : (
        <EmptyLine text={t('pg.today.noTodo')} />
      )}
    </Card>
  );
}

interface HomeProps {
  /**
   * Undefined without a summary; the rows then fall back to a general name, one person and no
   * threshold.
   */
  family: HomeSummary['family'] | undefined;
  onPress: () => void;
}

/** What is known of the family before its members are. */
function Home({ family, onPress }: HomeProps) {
  const t = useT();
  const threshold = family?.large_amount_threshold;
  // Whoever looks at the page is counted, so an unknown family has one member.
  const members = family?.member_count ?? 1;
  // A threshold of 0 reads as unset, just like a missing one, because the test is for truthiness.
  return (
    <MiniList
      rows={[
        {
          label: family?.name ?? t('pg.family.myHome'),
          value: `${members} ${t('pg.unitPeople', members)}`,
          onPress,
        },
        {
          label: t('pg.threshold.title'),
          value: threshold ? money(threshold) : t('pg.threshold.unset'),
          onPress,
        },
      ]}
    />
  );
}

/**
 * The cards inside Growing share a View of their own, and a gap on the page's container would
 * reach only its direct children, so they need this one.
 */
const styles = StyleSheet.create({ news: { gap: 12 } });
