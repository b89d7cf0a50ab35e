import type { Replies } from '../../../contract/replies';
import { request } from '../../core/net/client';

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

export const fetchConfig = () => request<Replies['GET /backup/config']>('/backup/config');
export const fetchMine = () => request<Replies['GET /backup/mine']>('/backup/mine');
export const deleteBackup = (id: number) => request(`/backup/${id}`, { method: 'DELETE' });
