export interface MemoryCalls {
  'GET /growth/monthly': { query: { month: string }; reply: { sections: GrowthSections } };
  'GET /growth/optin': { reply: { optin: 0 | 1 } };
  'POST /growth/optin': { body: { on: 0 | 1 } };
  'GET /memory/cards': {
    query: { page: number; pageSize: number; whose?: 'mine' | 'family' };
    reply: MemoryCardList;
  };
  'DELETE /memory/cards/:id': null;
  'POST /memory/forget-all': { body: { confirm: 'DELETE' }; reply: { deleted: number } };
  'POST /memory/place': { body: PlaceMemory; reply: { ok: boolean; warn?: string } };
  'POST /profile/optin': { body: { on: 0 | 1 } };
  'GET /profile/tags': { reply: ProfileTags };
  'DELETE /profile/tags/:id': null;
  'GET /relation/overview': { reply: RelationOverview };
  'PUT /relation/profile': {
    body: Pick<RelationProfile, 'bottoms' | 'taboos' | 'style'> & {
      self_call: string;
      partner_call: string;
    };
  };
  'GET /timeline': { query: { from?: string; to?: string }; reply: MemoryTimeline };
}

/** Something that the assistant remembers. */
export interface MemoryCard {
  id: number;
  kind: 'event' | 'preference' | 'fact' | 'person' | 'emotion' | (string & {});
  /** May go on with a time. */
  day: string;
  /** How sure she is, from 0 to 100. */
  confidence: number;
  title: string;
  /** The user's own words that it rests on. */
  fragments: string[];
  /** What the user has put right since. */
  corrected?: string;
  /** About the user alone, and not shared by the family. */
  mine: boolean;
}

export interface MemoryCardList {
  /** The newest first. */
  cards: MemoryCard[];
  /** How many there are in all. */
  total: number;
  /** How many of these are about the user alone. */
  mine: number;
}

/** A shop that the family likes or doesn't. */
export interface PlaceMemory {
  shop_name: string;
  shop_city: string | null;
  /** Stars, 1 to 5. */
  rating: number | null;
  /** The user's own words. */
  quote: string | null;
}

/** What the assistant reports on herself for a month; a part that is missing is empty. */
export interface GrowthSections {
  has_data: boolean;
  learned?: {
    items: { phrase: string; category: string }[];
    /** All of the month, also those that are not among the items. */
    count: number;
  };
  /** What she has stopped doing. */
  changed?: { items: { phrase: string }[] };
  remembered?: {
    tags: string[];
    /** In yuan. */
    goals: { title: string; saved: number; target: number }[];
  };
  promised?: { total: number; fulfilled: number; withdrawn: number };
  missed?: { corrections: number; overdue: number };
}

/** What the user and the assistant have agreed on. */
export interface RelationProfile {
  /** What she calls the user; empty when nothing is agreed, as is the next. */
  selfCall: string;
  /** What the user calls her. */
  partnerCall: string;
  /** What she must not do. */
  bottoms: string[];
  /** What she must not speak of. */
  taboos: string[];
  style: {
    /** How long her replies are; anything but "short" is normal. */
    len: 'short' | 'normal' | (string & {});
    catchphrase: string;
  };
  updated_at?: string;
}

export interface RelationOverview {
  profile: RelationProfile;
  trust: { level: 'up' | 'steady' | 'careful' | (string & {}); text: string };
  /** The mood that she senses. */
  mood: { text: string };
  /** How many memories she is that sure of. */
  memory: { certain: number; likely: number; unsure: number };
}

/** What the assistant remembers of a stretch of days. */
export interface MemoryTimeline {
  from: string;
  to: string;
  /** Every day of it, the oldest first. */
  days: TimelineDay[];
  summary: TimelineSummary;
  /** Her last words on it. */
  note: string;
}

export interface TimelineSummary {
  /** Days that have left something, and days that haven't. */
  active_days: number;
  silent_days: number;
  cards: number;
  fragments: number;
}

export interface TimelineDay {
  day: string;
  /** It has left nothing. */
  silent: boolean;
  /** How vividly it is remembered, from 0 to 1. */
  intensity: number;
  cards: TimelineCard[];
  /** What is left of memories that fade. */
  fragments: TimelineFragment[];
}

export interface TimelineCard {
  id: number;
  kind: string;
  title: string;
  /** The title goes on. */
  cut: boolean;
}

export interface TimelineFragment {
  id: number;
  kind: string;
  gist: string;
  /** From 1 down to 0; below 0.5 it has faded. */
  decayed: number;
}

/** A word that the assistant has noted of the user. */
export interface ProfileTag {
  id: number;
  tag: string;
  kind: 'life' | 'finance' | 'emotion' | 'relation' | 'vocab' | (string & {});
  /** When it was last said; begins with the day and may be empty. */
  last_at: string;
  /** Anything but these two is a settled one. */
  status: 'pending' | 'expired' | (string & {});
}

export interface ProfileTags {
  tags: ProfileTag[];
  /** Whether she notes new ones. */
  optin: 0 | 1;
}
