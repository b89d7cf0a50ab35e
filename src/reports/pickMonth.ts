import { dayStr } from '../core/dates';
import { t } from '../i18n/i18n';
import { canPickDate, pickDate } from '../platform/datePicker';

/** Lets the user pick a month up to this one and hands it on; undefined where there is no picker. */
export const monthPicker = (month: string, onPicked: (month: string) => void) =>
  canPickDate()
    ? async () => {
        const day = await pickDate(`${month}-01`, dayStr(0), t('ms.cal.pickMonth'));
        if (day) onPicked(day.slice(0, 7));
      }
    : undefined;
