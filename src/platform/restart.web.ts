export function restart(): boolean {
  location.reload();
  return true;
}
