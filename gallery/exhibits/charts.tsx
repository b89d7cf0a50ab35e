/*
 * Feeds the charts made-up data, including a pie of a single share and one with none.
 */
import { View } from 'react-native';
import { Bars } from '../../src/reports/charts/Bars';
import { DataTable } from '../../src/reports/charts/DataTable';
import { PieDish } from '../../src/reports/charts/PieDish';
import { toast } from '../../src/ui/kit/toast';

/**
 * Values are computed, not random, so the picture stays the same between visits: seven days give
 * 0, 37, 74, 21, 58, 5 and 42 under the labels 10 to 16.
 */
const days = (count: number) =>
  Array.from({ length: count }, (_, day) => ({
    label: String(day + 10),
    value: (day * 37) % 90,
  }));

/**
 * Share and value are the same number here; the five shares below add up to 100.
 */
const shares = (...all: number[]) =>
  all.map((share, place) => ({ name: `第 ${place + 1} 类`, share, value: share }));

export default function ChartsExhibit() {
  return (
    <View style={{ gap: 24 }}>
      <Bars data={days(7)} />
      <Bars data={days(14)} onPick={toast} />
      <PieDish data={shares(41, 27, 18, 9, 5)} onPick={toast} />
      <PieDish data={shares(100)} />
      <PieDish data={[]} />
      <DataTable
        rows={[
          { id: 1, date: '03/05', text: '餐饮', amount: '¥35.00', income: false },
          { id: 2, date: '03/04', text: '工资', amount: '+¥12,000.00', income: true },
        ]}
      />
    </View>
  );
}
