export interface DataCalls {
  'POST /backup/begin': { body: SealedBackup; reply: { id: number; parts: UploadSlot[] } };
  'GET /backup/config': { reply: BackupConfig };
  'GET /backup/mine': { reply: BackupInfo[] };
  'DELETE /backup/:id': null;
  'POST /backup/:id/finish': { body: { chunks: number } };
  'POST /imports': { body: { row_total: number; file_name: string }; reply: { batch_id: number } };
  'POST /imports/alike': {
    body: { rows: readonly Pick<AlikeEntry, 'date' | 'type' | 'amount'>[]; scope?: 'shop' };
    reply: { items: AlikeEntry[] };
  };
  'POST /imports/known': {
    body: { keys: readonly string[]; types?: readonly (Direction | null)[] };
    reply: { known: string[] };
  };
  'GET /imports/recent': { query: { limit: number }; reply: ImportBatch[] };
  'GET /imports/:id': { reply: { items: ImportBatchItem[] } };
  'POST /imports/:id/close': { body: { status: 'revoked' } };
}

/** What is told of a backup in the clear. */
export interface SealedBackup {
  mode: 'e2e';
  chunks: number;
  bytes: number;
  sha256: string;
  installHash: string;
  dekWrap: string;
  wrapMeta: { kdf: string; salt: string; iter: 120000 };
  manifest: { records: number; accounts: number; photos: number; photosSkipped: number };
}

/** Where a piece of a backup goes. */
export interface UploadSlot {
  seq: number;
  url: string;
}

export interface BackupConfig {
  /** Backups are open to this user. */
  enabled: boolean;
  /** As many are kept at a time, and for so many days. */
  maxLive: number;
  keepDays: number;
}

/** A backup that the server keeps. */
export interface BackupInfo {
  id: number;
  created_at: string;
  bytes: number;
  /** "e2e" for those that only the recovery code opens. */
  mode: string;
  expires_at: string;
  manifest?: { records?: number; photos?: number } | null;
}

/** The entries of one imported bill, as the server keeps them together. */
export interface ImportBatch {
  id: number;
  /** "revoked" once all of it was undone. */
  status: string;
  /** "admin" when it was imported on the user's behalf. */
  source: string;
  created_at: string;
  row_total: number;
  /** Rows that were recorded, that were there before, and that were refused. */
  row_ok: number;
  row_dup: number;
  row_fail: number;
  can_revoke: boolean;
}

export interface ImportBatchItem {
  /** "ok" for a row that was recorded, "dup" for one that was there before. */
  result: string;
  record_id?: number | null;
}

export type Direction = 'expense' | 'income';

/** An entry with the day, the direction and the sum of a row. */
export interface AlikeEntry {
  id: number;
  date: string;
  type: Direction;
  amount: number;
  remark: string;
  category_id: number | null;
  /** The other member who recorded it; null for the user. */
  who: string | null;
  /** That of its row, when it comes from a bill. */
  key: string | null;
  /** Money that went between people: its words are the app's own. */
  moved: boolean;
}
