import { texts } from '../../dictionary';

/** The pickers for a day and a time. */
texts('ms.pick', {
  day: ['选择日期', 'Pick a day'],
  time: ['选择时间', 'Pick a time'],
  cancel: ['取消', 'Cancel'],
  confirm: ['确定', 'OK'],
  yearWheel: ['年', 'Year'],
  monthWheel: ['月', 'Month'],
  dayWheel: ['日', 'Day'],
  hourWheel: ['时', 'Hour'],
  minuteWheel: ['分', 'Minute'],
  yearRow: ['{n} 年', '{n}'],
  monthRow: ['{n} 月', '{n}'],
  dayRow: ['{n} 日', '{n}'],
  outside: ['这一天选不了，确定后是 {day}', 'That day can’t be picked. OK picks {day}'],
});
