/** The month and the day of a text that begins with a whole day; others stay as they are. */
export const monthDay = (day: string) => (day.length >= 10 ? day.slice(5, 10) : day);
