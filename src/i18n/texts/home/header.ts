import { texts } from '../../dictionary';

/** The greeting above the home page by the part of the day: title, line below it, name of the part. */
texts('home.header', {
  smallHours: ['夜深了', "It's late"],
  smallHoursSub: ['有事说事，没事也可以说两句', 'Here for business, or just for a word or two'],
  smallHoursChip: ['丑时 · 凌晨', 'Small hours'],
  dawn: ['早上好', 'Good morning'],
  dawnSub: ['新的一天，从记一笔开始', 'A new day starts with one entry'],
  dawnChip: ['卯时 · 清晨', 'Early morning'],
  morning: ['上午好', 'Good morning'],
  morningSub: ['该记的、该办的，都倒给我', 'Things to record, things to do: hand them over'],
  morningChip: ['辰巳 · 上午', 'Morning'],
  noon: ['中午好', 'Good day'],
  noonSub: ['吃过饭了吗，花了多少我记着', "Had lunch? I'll note what it cost"],
  noonChip: ['午时 · 正午', 'Noon'],
  afternoon: ['下午好', 'Good afternoon'],
  afternoonSub: ['今天也辛苦了', "You've earned a rest today"],
  afternoonChip: ['未申 · 下午', 'Afternoon'],
  dusk: ['傍晚好', 'Good evening'],
  duskSub: ['回来路上，带份奶茶？', 'On the way home? How about a milk tea'],
  duskChip: ['酉时 · 黄昏', 'Dusk'],
  evening: ['晚上好', 'Good evening'],
  eveningSub: ['今天的事，我都替你收着', "I've kept everything from today for you"],
  eveningChip: ['戌亥 · 夜', 'Night'],
});
