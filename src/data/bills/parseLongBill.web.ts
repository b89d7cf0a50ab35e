import { askWorker } from '../../platform/browserWorker';
import { type ParsedBill, parseBillText } from './parseBill';

/** What is shorter is read before a worker has started. */
const LONG = 200_000;

/** Reads a bill of any length as `parseBillText` does, and the page goes on meanwhile. */
export const parseLongBill = async (text: string): Promise<ParsedBill> =>
  text.length < LONG ? parseBillText(text) : askWorker(billWorker, text);

const billWorker = () =>
  new Worker(new URL('./billWorker.ts', import.meta.url), { type: 'module' });
