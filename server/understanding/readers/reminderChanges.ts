import { asWritten } from '../../../src/understand/traditional.ts';
import { PART_OF_DAY } from '../days/hours.ts';
import { withDayBeside, withNewTimes } from '../days/meantTimes.ts';
import { findPeriod } from '../days/periods.ts';
import { findShift } from '../days/shifts.ts';
import { readWhen, withoutTimes } from '../days/when.ts';
import type { Answer, Line, Reader } from '../line.ts';
import { inPlanWording } from '../wording/wording.ts';
import { without } from '../words/found.ts';
import { type Change, reminderMeant } from './whichReminder.ts';

/** The time tells which reminder is meant, or for a moved one when it is to come. */
function answer(action: Change, { text, now }: Line, said = inPlanWording(text)): Answer {
  const { at, isGuessed, rest } = readWhen(said, now);
  const target = reminderMeant(action, said, withoutTimes(rest, now.slice(0, 10)), text);
  return {
    intent: 'reminder',
    reminder: {
      action,
      remind_at: at,
      time_guessed: isGuessed,
      target_hint: target && asWritten(target, text),
    },
  };
}

/** What a reminder asked for has been done. */
export const finish: Reader = (line) => answer('done', line);

/** A plan that comes to nothing, or a reminder that isn't wanted any more. */
export const callOff: Reader = (line) =>
  /^取消[了吧。！!]*$/.test(line.said) ? null : answer('cancel', line);

const TURNED_OFF =
  /(?:提醒|闹[钟铃])(?:都|给我|帮我)?(?:关|停|删|撤)[掉了]?[吧了]*$|^(?:把)?(?:关|停|删)掉?[^，,。]*(?:提醒|闹[钟铃])$|\b(?:turn|switch) off .*\b(?:reminders?|alarm)\b/i;

/** 记账提醒关掉 is about a reminder that there is. */
export const turnOffReminder: Reader = (line) =>
  TURNED_OFF.test(line.text.trim()) ? callOff(line) : null;

/** push it back to 4, she can only do 4.45 */
const NEW_HOUR =
  /(?<=\bto )(\d{1,2})(?=$|[,.](?!\d)| (?:[今明后]天|周|[上下]午|[早晚]上))|(?<![\d.,])(\d{1,2})\.([0-5]\d)(?![\d%])/g;

/** A reminder or an appointment that gets another time; nothing that is moved to a day gone by. */
export const move: Reader = (line) => {
  const plan = inPlanWording(line.text)
    .replace(NEW_HOUR, '$1$2点$3')
    // 推迟开会到下午
    .replace(/^(推迟|提前|延后|延迟)([一-龥]{2,8}?)(?=[到至])/, '$2$1');
  const shift = findShift(plan, line.text);
  if (shift) {
    const { reminder, ...moved } = answer('reschedule', line, without(plan, shift));
    const { target_hint } = reminder ?? {};
    return {
      ...moved,
      reminder: {
        action: 'reschedule',
        remind_at: null,
        target_hint,
        shift_minutes: shift.minutes,
      },
    };
  }
  const said = withNewTimes(withDayBeside(plan, line.now), line.today);
  const day = findPeriod(said, line.today, 'future');
  if (day && day.from < line.today) return null;
  const { reminder, ...moved } = answer('reschedule', line, said);
  const namesTime = !reminder?.time_guessed || PART_OF_DAY.test(said);
  const kept = !day ? 'day' : namesTime ? null : 'time';
  return { ...moved, reminder: { ...reminder, keeps: reminder?.remind_at ? kept : null } };
};
