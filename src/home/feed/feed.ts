import type { SduiCard, SduiFeed } from '../../../contract/assistant';
import { request } from '../../core/net/client';
import type { PageName } from '../../core/places';

/** The highest version of the feed that can be drawn. */
const SDUI_SUPPORTED_VERSION = 1;
const MOST_CARDS = 3;

const getSduiFeed = (scene = 'home') => request('GET /sdui/feed', { query: { scene } });

/** The cards of a feed that can be shown; none when it was made for a newer version. */
export function cardsOf(feed: SduiFeed | null): SduiCard[] {
  if (!feed || Number(feed.v) > SDUI_SUPPORTED_VERSION || !Array.isArray(feed.cards)) return [];
  return feed.cards
    .filter(({ id, props, fallback }) => id && (props?.title || fallback?.title))
    .slice(0, MOST_CARDS);
}

export const fetchCards = async () => cardsOf(await getSduiFeed());

const ROUTE_TO_PAGE = new Map<string, PageName>([
  ['/home', 'home'],
  ['/records', 'records'],
  ['/add', 'add'],
  ['/remind', 'remind'],
  ['/family', 'family'],
  ['/group', 'group'],
  ['/mine', 'mine'],
  ['/stats', 'stats'],
]);

/** The page behind a route of the server; null for what the app doesn't have. */
export const routeToPage = (route: string | undefined): PageName | null =>
  ROUTE_TO_PAGE.get(String(route ?? '').trim()) ?? null;
