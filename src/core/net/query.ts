type Value = string | number | null | undefined;

/**
 * The query of an address with its question mark; values that are missing or empty are left out, and
 * when nothing is left the text is empty.
 */
export function queryOf(values: Readonly<Record<string, Value>>): string {
  const pairs = Object.entries(values).flatMap(([name, value]) =>
    value == null || value === '' ? [] : [`${name}=${encodeURIComponent(value)}`],
  );
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}
