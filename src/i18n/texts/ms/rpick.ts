import { texts } from '../../dictionary';

/** The card that picks a reminder to cancel or move. */
texts('ms.rpick', {
  loadFailed: ['没读到提醒', "Couldn't load reminders"],
  opFailed: ['没办成，稍后再试', "Couldn't do it, try again later"],
  cancelledPrefix: ['这条划掉了：', 'Cancelled: '],
  movedPrefix: ['改到 ', 'Moved to '],
  cancelHeader: ['糯糯 · 取消哪一条', 'Pemmo · Cancel which one'],
  moveHeader: ['糯糯 · 把哪一条改期', 'Pemmo · Reschedule which one'],
  cancelTitle: ['取消安排', 'Cancel a plan'],
  moveTitle: ['改个时间', 'Change the time'],
  notFoundPrefix: ['没找到和「', ' — nothing found matching "'],
  notFoundSuffix: ['」有关的；下面是手上还没办的。', '". Below are your open items.'],
  noMatch: [
    '没找到和「{hint}」有关的；下面是手上还没办的。',
    'Nothing found matching "{hint}". Below are your open items.',
  ],
  emptyDay: [
    '{day}没有安排；下面是手上还没办的。',
    'Nothing planned on {day}. Below are your open items.',
  ],
  related: ['和「{hint}」有关的', 'Matching "{hint}"'],
  relatedPrefix: [' · 和「', ' · matching "'],
  relatedSuffix: ['」有关的', '"'],
  allOpen: ['手上还没办的都在这里', 'Everything still open is here'],
  emptyPrefix: ['没有找到能', 'No events to '],
  emptyCancel: ['取消', 'cancel'],
  emptyMove: ['改期', 'reschedule'],
  emptySuffix: ['的安排。要不要直接新建一条？', ' were found. Create a new one instead?'],
  askDate: ['改到哪天？', 'Move to which day?'],
  askTime: ['几点？', 'What time?'],
  cancelNote: [
    '取消 = 划掉保留，不会把这件事从记录里抹掉。',
    'Cancelling crosses it out but keeps it; it stays in your history.',
  ],
  keep: ['先不动', 'Leave it'],
  working: ['正在…', 'Working…'],
  cancelSubmit: ['取消这条', 'Cancel this one'],
  moveSubmit: ['改成这个时间', 'Use this time'],
});
