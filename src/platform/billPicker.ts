import { NativeModules } from 'react-native';
import { duringErrand } from '../core/errand';
import { textOf } from '../i18n/i18n';

/** A bill that the user has chosen. */
export interface BillFile {
  name: string;
  /** Its cells between commas, quoted where need be, and a line for each row. */
  text: string;
}

/** Has the user choose a bill; null when they don't, an error fit to be shown when it can't be read. */
export async function pickBill(): Promise<BillFile | null> {
  const { BillPicker } = NativeModules;
  if (!BillPicker?.pickBill) {
    throw new Error(
      textOf([
        '这个版本还没有"导入账单"能力，请升级到最新版',
        "This version can't import bills yet. Please update the app",
      ]),
    );
  }
  try {
    return await duringErrand(() => BillPicker.pickBill());
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string };
    if (code === 'E_BILL_CANCELED') return null;
    throw new Error(message || textOf(['这份账单没读出来', "Couldn't read this file"]));
  }
}
