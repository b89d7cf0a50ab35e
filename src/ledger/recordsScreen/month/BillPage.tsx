/*
 * Shows income, spending and net as a table of months or of years, with a switch between the two.
 * The open flag and the chosen view decide which of the two reads is wanted. Each reading goes to
 * Bills, which settles waiting, failure and emptiness and calls back for rows only when there are
 * some.
 */
import { useState } from 'react';
import { ActivityIndicator, ScrollView, Text, View } from 'react-native';
import { messageOf } from '../../../core/net/apiError';
import { type Reading, useRead } from '../../../core/net/useRead';
import { useT } from '../../../i18n/i18n';
import { fetchMonthlyTrend, fetchYearly } from '../../../reports/service';
import { fadedEdges } from '../../../ui/kit/fadedEdges';
import { LayerHeader } from '../../../ui/kit/LayerHeader';
import { Overlay } from '../../../ui/kit/Overlay';
import { ChipField } from '../../../ui/listing/ChipField';
import { textStyles } from '../../../ui/listing/textStyles';
import { ErrLine } from '../../../ui/page/ErrLine';
import { Failure } from '../../../ui/page/Failure';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { useLedger } from '../useScreen';
import { BillHead, BillRow } from './BillRow';
import { YearRow } from './YearRow';

interface BillPageProps {
  open: boolean;
  onClose: () => void;
}

/** Income, spending and what is left of every month and year. */
export function BillPage({ open, onClose }: BillPageProps) {
  const t = useT();
  const { onUnauthorized } = useLedger().host;
  // The view and the opened year live outside the Overlay, so they outlast a closing while the
  // parent keeps this component mounted, as MonthHero does.
  const [view, setView] = useState<'month' | 'year'>('month');
  // Holds one year at most, so opening another folds the former; null means that all are folded.
  const [openYear, setOpenYear] = useState<string | null>(null);
  const whileOpen = { kept: true, onUnauthorized };
  const months = useRead(() => fetchMonthlyTrend(), { ...whileOpen, wanted: open });
  // Years are wanted only once their view is chosen on an open page, so looking at months alone
  // doesn't ask for them.
  const years = useRead(fetchYearly, { ...whileOpen, wanted: open && view === 'year' });
  const byMonth = view === 'month';

  // Months are drawn in the reverse of the order they were read in. They are copied first because
  // reverse() works in place and would otherwise turn the reading's own data around on every
  // render.
  return (
    <Overlay open={open} onClose={onClose} side="page" label={t('rec.billTitle')}>
      <LayerHeader
        title={t('rec.billTitle')}
        subtitle={t(byMonth ? 'rec.billRange' : 'rec.billRangeYear')}
        back={{ label: t('rec.back'), onPress: onClose }}
      />
      <ScrollView style={fadedEdges.foot} contentContainerStyle={styles.content}>
        <ChipField
          choices={[
            { value: 'month', label: t('rec.billByMonth') },
            { value: 'year', label: t('rec.billByYear') },
          ]}
          value={view}
          onChange={setView}
        />
        <Text style={textStyles.text}>{t('rec.billNote')}</Text>
        {byMonth ? (
          <Bills reading={months} first="rec.billMonth">
            {(rows) =>
              [...rows]
                .reverse()
                .map((row) => <BillRow key={row.month} name={row.month} {...row} />)
            }
          </Bills>
        ) : (
          <Bills reading={years} first="rec.billYear">
            {(rows) =>
              rows.map((row) => {
                // As a string the year can be compared with openYear and serve as the key. With
                // "2025" open, a press on 2025 sets null and a press on 2024 sets "2024".
                const year = String(row.year);
                const expanded = year === openYear;
                return (
                  <YearRow
                    key={year}
                    totals={row}
                    expanded={expanded}
                    onPress={() => setOpenYear(expanded ? null : year)}
                  />
                );
              })
            }
          </Bills>
        )}
      </ScrollView>
    </Overlay>
  );
}

/**
 * Row ties the reading to the callback, so months and years each keep their own row type.
 */
interface BillsProps<Row> {
  reading: Reading<Row[]>;
  /** The key of the first column's name. */
  first: string;
  /**
   * Gets at least one row; Bills itself deals with missing and empty data.
   */
  children: (rows: Row[]) => React.ReactNode;
}

function Bills<Row>({ reading: { data, error, reload }, first, children }: BillsProps<Row>) {
  const t = useT();
  // With no data a failure takes the table's place. When older rows are still there, only a line
  // is put above them and the table stays.
  const Failed = data ? ErrLine : Failure;
  return (
    <>
      {error && <Failed text={messageOf(error, t('rec.billLoadFailed'))} onRetry={reload} />}
      {!data && !error && <ActivityIndicator color={tokens.primary} />}
      {data?.length === 0 && <Text style={textStyles.text}>{t('rec.billEmpty')}</Text>}
      {data && data.length > 0 && (
        <View style={styles.table}>
          <BillHead first={t(first)} />
          {children(data)}
        </View>
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    gap: t.space.md,
    padding: t.space.lg,
  },
  table: { padding: t.space.md, borderRadius: t.radiusCard, backgroundColor: t.card },
}));
