import type { ImportBatch, ImportBatchItem } from '../src/data/imports';

export interface DataReplies {
  'POST /imports': { batch_id: number };
  'POST /imports/known': { known: string[] };
  'GET /imports/recent': ImportBatch[];
  'GET /imports/:id': { items: ImportBatchItem[] };
}
