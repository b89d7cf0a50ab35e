/*
 * Calls the backup endpoints; a deletion puts its id into the path.
 */
import { request } from '../../core/net/client';

export const fetchConfig = () => request('GET /backup/config');
export const fetchMine = () => request('GET /backup/mine');
export const deleteBackup = (id: number) => request('DELETE /backup/:id', { params: { id } });
