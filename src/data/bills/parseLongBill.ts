import { parseBillText } from './parseBill';

/** Reads a bill of any length as `parseBillText` does. */
export const parseLongBill = async (text: string) => parseBillText(text);
