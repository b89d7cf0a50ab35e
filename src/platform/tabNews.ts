/** The app runs once: there is nobody else to tell. */
export const openTabNews =
  <News>(_name: string, _hear: (news: News) => void) =>
  (_news: News): void => {};
