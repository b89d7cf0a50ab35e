export interface PeopleCalls {
  'POST /account/delete': {
    body: { password?: string; confirm_text: 'DELETE' };
    reply: DeletionReceipt & { receipt_id: string };
  };
  'POST /auth/app-login': { body: { username: string; password: string }; reply: AuthResult };
  'POST /auth/change-password': { body: { old_password: string; new_password: string } };
  'POST /auth/logout': null;
  'POST /auth/phone-register': { body: SignUp; reply: AuthResult };
  'POST /auth/wechat-app': { body: { code: string }; reply: AuthResult };
  'POST /auth/wechat-app/complete': {
    body: SignUp & {
      ticket: string;
      privacy_version: string;
      terms_version: string;
      agreed: true;
    };
    reply: AuthResult;
  };
  'POST /device/keys': { body: DeviceKey };
  'POST /family/join': { body: { invite_code: string } };
  'POST /family/leave': { body: object; reply: { scope_text: string } };
  'GET /family/me': { reply: FamilyInfo };
  'PATCH /family/settings': { body: FamilySettings };
  'PUT /family/threshold': { body: { large_amount_threshold: number | null } };
  'POST /feedback': { body: { content: string }; reply: { id: number } };
  'GET /feedback/mine': { reply: FeedbackItem[] };
  'POST /feedback/:id/images': null;
  'GET /health': null;
  'GET /legal/:doc': {
    query: { meta?: '1'; lang?: 'zh' | 'en' };
    reply: LegalMeta & { nodes?: unknown[] };
  };
  'GET /legal/consent': { reply: LegalConsentStatus };
  'PUT /legal/consent/:doc': { body: { version: string; agreed: true; source: string } };
  'GET /onboarding': { reply: { welcome_seen: boolean } };
  'PUT /onboarding/welcome-seen': { body: { welcome_seen: boolean } };
  'POST /profile/day': { body: DayOfUse };
  'GET /receipts/:number': { reply: DeletionReceipt };
  'GET /relay': { reply: { items: RelayMessage[] } };
  'POST /relay': { body: NewRelay };
  'PUT /relay/:id': { body: { status: 'confirmed' | 'ignored' } };
  'POST /relay/:id/ack': { reply: { ackAt: string } };
  'POST /telemetry/crash': { body: Report & { stack: string } };
  'POST /telemetry/device': { body: DailyReport };
  'POST /telemetry/failure': { body: Report };
  'POST /telemetry/navmiss': { body: Report };
  'POST /telemetry/path': {
    body: { day: string; items: { kind: 'entrance' | 'tap' | 'funnel'; k: string; n: number }[] };
    reply: { ok: boolean };
  };
  'POST /telemetry/settings': { body: Report };
  'POST /telemetry/usage': { body: DailyReport };
  'PATCH /users/me': {
    body: { nickname?: string; memory_optin?: 0 | 1; push_prefs?: Partial<PushPrefs> };
  };
  'POST /users/me/avatar': null;
  'DELETE /users/me/avatar': null;
}

/** Facts that the server keeps as they come. */
export interface Report {
  [fact: string]: unknown;
}

/** The last one of a day replaces those before. */
export type DailyReport = Report & { installId: string; day: string };

/** How the app was used on a day. */
export interface DayOfUse {
  day: string;
  foreground_sec: number;
  sessions: number;
  idle_ratio: number;
  typing_sec: number;
  top_page: string;
}

/** What makes an account. */
export interface SignUp {
  phone: string;
  password: string;
  nickname?: string;
  invite_code?: string;
}

/** A note for everybody unless it names a member. */
export interface NewRelay {
  text: string;
  toUserId?: number;
  /** A draft that was kept under the same key before is replaced. */
  client_key?: string;
}

/** The server's account of something that was deleted for good. */
export interface DeletionReceipt {
  deleted_at: string;
  /** What is gone. */
  scope_text: string;
  /** How many things of each kind. */
  deleted: Record<string, number>;
  backup_policy: string;
  /** What the server can't vouch for. */
  cannot_verify: string[];
}

/** Something that the user wrote to the makers of the app. */
export interface FeedbackItem {
  id: number;
  created_at: string;
  content: string;
  images?: { id: number }[];
  /** Empty or missing until somebody answers. */
  reply?: string | null;
  replied_at?: string | null;
}

/** A new session, as every way of signing in gives it. */
export interface AuthResult {
  token: string;
  user: { id: number };
}

export type LegalKey = 'privacy_app' | 'terms_app';

export interface LegalMeta {
  version: string;
  effective_date: string;
}

/** A piece of rich text: words, or an element with more pieces in it. */
export interface LegalNode {
  type?: string;
  text?: string;
  name?: string;
  attrs?: { style?: string };
  children?: LegalNode[];
}

export interface LegalDoc extends LegalMeta {
  nodes?: LegalNode[];
}

/** What is in force of one document, and what the user agreed to. */
export interface LegalConsentItem {
  current_version?: string | null;
  current_effective_date?: string | null;
  agreed_version?: string | null;
  agreed_at?: string | null;
  /** 1 when the user has to be asked again. */
  need_major?: unknown;
}

export interface LegalConsentStatus {
  items?: Partial<Record<LegalKey, LegalConsentItem>>;
}

/** A note that one member leaves for another, or for everybody. */
export interface RelayMessage {
  id: number;
  text: string;
  /** A draft, delivered, or kept back by its author. */
  status: 'pending' | 'confirmed' | 'ignored';
  fromUserId: number;
  /** Null addresses everybody. */
  toUserId: number | null;
  /** When the user has read it; for its author, when all have whom it is for. */
  ackAt: string | null;
  createdAt: string;
}

export interface FamilyMember {
  user_id: number;
  nickname: string | null;
  /** Names the member while there is no nickname. */
  username: string | null;
  role: 'owner' | 'member';
  isSelf: boolean;
  has_photo: boolean;
  /** Another number with each new photo. */
  photo_version: number;
}

export interface FamilyInfo {
  name: string;
  /** That of the signed-in user. */
  role: 'owner' | 'member';
  memberCount: number;
  /** Everybody, the signed-in user included. */
  members: FamilyMember[];
  /** An entry above it waits for another member's word; null = no entry does. */
  largeAmountThreshold: number | null;
  inviteCode: string;
  psyche: { on: 0 | 1 };
  /** A feature is open when its value is true; one that isn't named was never held back. */
  features: Record<string, boolean>;
  /** When a feature that is still closed will open. */
  featureEta: Record<string, { label: string; daysLeft: number }>;
}

export interface FamilySettings {
  name?: string;
  /** Pushes wait from here to `quiet_end`, times such as "22:00"; null for both ends that. */
  quiet_start?: string | null;
  quiet_end?: string | null;
}

/** What the server may send to the user's phones; all of it is on at first. */
export interface PushPrefs {
  /** Cards, loans and recurring bills that fall due. */
  repay: boolean;
  /** What another member hands over, and large amounts to confirm. */
  assign: boolean;
  /** The monthly report. */
  report: boolean;
  /** Another member recorded an entry. */
  partner: boolean;
}

export interface DeviceKey {
  device_id: string;
  pub: string;
  tier: 'strongbox' | 'tee' | 'software';
}
