/*
 * Turns a member into a function that gives the next request as raw text, ready for the socket.
 * Reads are put together once and repeated, which keeps the client's own work small; saves are
 * written anew at each call.
 */
import type { Member } from './ledgers.ts';
import { httpRequest, type NextRequest } from './load.ts';

/**
 * The day in UTC, taken once when the module loads.
 */
const today = new Date().toISOString().slice(0, 10);
const year = today.slice(0, 4);
/**
 * Shared by all members and connections, so that no two saves of one run carry the same key.
 */
let keys = 0;

/** What the home reads when the app starts. */
const START = [
  '/summary/today',
  '/onboarding',
  '/proactive/latest',
  '/legal/consent',
  '/briefing/coldstart',
  '/family/me',
  '/notices?limit=5',
  '/reminders?pageSize=50',
  '/records?page=1&pageSize=20&member=ta',
  '/reminders/call-plan',
];

/** The calls whose speed the budgets name, as a member of a family makes them. */
export const calls = {
  'the start of the app': ({ token }: Member): NextRequest => {
    // The requests take turns without end. Counting up comes first, so the first call gives the
    // second path and the tenth the first one.
    const requests = START.map((path) => get(path, token));
    let asked = 0;
    return () => {
      asked += 1;
      return requests[asked % requests.length]?.() ?? '';
    };
  },
  'the home summary': ({ token }: Member) => get('/summary/today', token),
  'a page of records': ({ token }: Member) => get('/records?include_voided=1', token),
  'a search': ({ token }: Member) =>
    get(`/records?include_voided=1&remark=${encodeURIComponent('牛奶')}`, token),
  'a month in figures': ({ token }: Member) => get('/stats/by-type', token),
  'a year in figures': ({ token }: Member) =>
    get(`/stats/by-type?start=${year}-01-01&end=${year}-12-31`, token),
  'a save': ({ token, categoryId }: Member): NextRequest => {
    return () => {
      keys += 1;
      return httpRequest('POST', '/api/records', token, {
        type: 'expense',
        amount: 32,
        record_date: today,
        client_key: `bench-${keys}`,
        category_id: categoryId,
        remark: '午饭 32',
        via: 'text_ai',
      });
    };
  },
};

function get(path: string, token: string): NextRequest {
  const request = httpRequest('GET', `/api${path}`, token);
  return () => request;
}
