/** The moment of one of the server's times, which mean that of China unless they name a zone; NaN for none. */
export function serverTimeMs(text: string | null | undefined): number {
  const time = (text ?? '').trim().replace(' ', 'T');
  return Date.parse(/z|[+-]\d\d:\d\d$/i.test(time) ? time : `${time}+08:00`);
}
