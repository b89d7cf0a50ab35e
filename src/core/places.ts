/** The pages of the home. */
export type PageName =
  'home' | 'records' | 'add' | 'remind' | 'family' | 'group' | 'stats' | 'mine';

/** The sheets that open over them. */
export type SheetKey =
  | 'records'
  | 'accounts'
  | 'family'
  | 'budget'
  | 'reports'
  | 'recurring'
  | 'goals'
  | 'savings'
  | 'settlement'
  | 'debts'
  | 'cards'
  | 'installments'
  | 'groups'
  | 'categories'
  | 'import'
  | 'imphist'
  | 'export'
  | 'backup'
  | 'models'
  | 'calendar'
  | 'legal'
  | 'assets'
  | 'relay'
  | 'reminders'
  | 'memories'
  | 'pmem'
  | 'pprof'
  | 'contract'
  | 'growth'
  | 'notes'
  | 'drec'
  | 'relation'
  | 'inbox'
  | 'timeline'
  | 'cases'
  | 'feedback'
  | 'whatsnew'
  | 'yearbook'
  | 'chat'
  | 'chatlog'
  | 'receipt'
  | 'pin'
  | 'offfix'
  | 'privacy';

/** Where a page leads that names its destinations by one word; of the family, its page comes first. */
export type Destination = SheetKey | 'group' | 'remind' | 'stats' | 'family-settings';
