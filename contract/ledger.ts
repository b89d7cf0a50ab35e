import type { Account } from '../src/ledger/accounts';
import type { AccountDict } from '../src/ledger/accountTypes';
import type { Category } from '../src/ledger/categories';
import type { MemoryList, MemoryLookup } from '../src/ledger/memories';
import type { RecordPhoto } from '../src/ledger/photos';
import type { IntegrityReport, LedgerRecord, PriceHistory } from '../src/ledger/records';
import type { HomeSummary, MonthBudget } from '../src/ledger/summary';

type Sent = Omit<LedgerRecord, 'note' | 'note_by_name'>;

export interface LedgerReplies {
  'GET /accounts': Account[];
  'POST /accounts': Account;
  'PATCH /accounts/:id/balance': Account;
  'GET /categories': Category[];
  'GET /dict': AccountDict;
  'GET /memories': MemoryList;
  'GET /memories/lookup': MemoryLookup;
  'GET /records': Sent[];
  'POST /records': Sent;
  'PUT /records/:id': Sent;
  'GET /records/integrity': IntegrityReport;
  'GET /records/price-history': PriceHistory;
  'GET /records/:id/refunded': { refunded: number };
  'GET /records/:id/photos': RecordPhoto[];
  'GET /summary/today': Omit<HomeSummary, 'budget'> & { budget: Partial<MonthBudget> };
}
