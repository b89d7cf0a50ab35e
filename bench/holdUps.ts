import { fillLists } from './tools/fullLists.ts';
import { makeLedgers } from './tools/ledgers.ts';
import { httpRequest, requestsPerSecond } from './tools/load.ts';
import { startServer } from './tools/server.ts';

/** Together they stand in all remarks. */
const WORDS = '午饭、晚饭、打车、早市、地铁、咖啡、牛奶、水电、充值、女儿';

const get = (path: string) => (token: string) => httpRequest('GET', `/api${path}`, token);

/** The largest things that a single call can ask for, of a user who keeps all that an account may. */
const LARGEST = {
  'the last page that can be turned to': get('/records?include_voided=1&page=250&pageSize=200'),
  'the largest entries of all': get('/records?sort=largest&pageSize=200'),
  'the largest about ten things': get(
    `/records?about=${encodeURIComponent(WORDS)}&sort=largest&pageSize=200`,
  ),
  'all credit cards, half of the ledger on one': get('/cards'),
  'all installment plans': get('/installments'),
  'all saving plans': get('/savings'),
  'all that has to be paid, ever': get('/payables?from=2000-01-01&to=2100-01-01'),
  'what is due': get('/notices?limit=100'),
  'the last page of the reminders': get('/reminders?page=50&pageSize=200'),
  'the report of a month with 1,000 categories': get('/reports/monthly'),
  'the prices of a thing bought every day': (token: string) =>
    httpRequest('GET', `/api/records/price-history?remark=${encodeURIComponent('午饭')}`, token),
  'the entries about ten things': (token: string) =>
    httpRequest('GET', `/api/records?about=${encodeURIComponent(WORDS)}`, token),
  'a text full of sums': (token: string) =>
    httpRequest('POST', '/api/ai/parse-text', token, { text: '午饭30 '.repeat(90) }),
  // Another one each time: what was read once is known.
  'the longest text that is taken': (token: string) =>
    httpRequest('POST', '/api/ai/parse-text', token, {
      text: `${Math.random()} ${'午饭30 '.repeat(380)}`,
    }),
  'the same in English': (token: string) =>
    httpRequest('POST', '/api/ai/parse-text', token, { text: 'lunch nine fifty '.repeat(29) }),
};

/** Whoever asks for much lets nobody else wait for longer than this. */
const MOST_SECONDS = 0.1;

export const holdUps = {
  title: 'How often the largest calls fit into the 100 ms that others may wait for one',
  async *measure() {
    const { dataDir, members } = makeLedgers([100_000], 0);
    const [member] = members;
    if (!member) return;
    fillLists(dataDir, member.familyId);
    const { ports, stop } = await startServer(dataDir);
    for (const [what, request] of Object.entries(LARGEST)) {
      const next = () => request(member.token);
      // The first calls warm up.
      await requestsPerSecond(ports.app, next, 500);
      const measured = MOST_SECONDS * (await requestsPerSecond(ports.app, next, 1000));
      yield { what, measured, atLeast: 1 };
    }
    await stop();
  },
};
