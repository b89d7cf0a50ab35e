/** What can be done with the picked entries, at the foot of the page. */
export function BatchDock() {
  return null;
}
