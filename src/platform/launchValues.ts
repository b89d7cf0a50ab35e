export type LaunchShortcut = 'add' | 'records' | 'reports';

const textOf = (value: unknown) => String(value ?? '').trim();

/** A family's invite code, or an empty text for anything else. */
export function normalizeInviteCode(value: unknown): string {
  const code = textOf(value);
  return /^[\w-]{4,32}$/.test(code) ? code : '';
}

/** What a shortcut of the app's icon asks for, or an empty text. */
export function normalizeShortcut(value: unknown): LaunchShortcut | '' {
  const action = textOf(value);
  return action === 'add' || action === 'records' || action === 'reports' ? action : '';
}
