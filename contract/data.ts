import type { BackupConfig, BackupInfo } from '../src/data/backup/service';
import type { AlikeEntry, ImportBatch, ImportBatchItem } from '../src/data/imports';

export interface DataReplies {
  'GET /backup/config': BackupConfig;
  'GET /backup/mine': BackupInfo[];
  'POST /imports': { batch_id: number };
  'POST /imports/known': { known: string[] };
  'POST /imports/alike': { items: AlikeEntry[] };
  'GET /imports/recent': ImportBatch[];
  'GET /imports/:id': { items: ImportBatchItem[] };
}
