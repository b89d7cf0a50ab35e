/** What can be done with the picked entries, in the list of the sheet. */
export function BatchBar() {
  return null;
}
