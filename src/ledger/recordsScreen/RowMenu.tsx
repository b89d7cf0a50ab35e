/** What can be done with one entry of the list. */
export function RowMenu() {
  return null;
}
