import { request } from '../../core/net/client';

/** Who in the family should give money to whom. */
export const fetchSettlement = () => request('GET /records/settlement');
