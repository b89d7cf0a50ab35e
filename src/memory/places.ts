import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';

/** A shop that the family likes or doesn't. */
export interface PlaceMemory {
  shop_name: string;
  shop_city: string | null;
  /** Stars, 1 to 5. */
  rating: number | null;
  /** The user's own words. */
  quote: string | null;
}

/** Has the assistant remember a shop; `ok` false and `warn`, why, when she may not. */
export const savePlaceMemory = (place: PlaceMemory) =>
  request<Replies['POST /memory/place']>('/memory/place', { method: 'POST', body: place });
