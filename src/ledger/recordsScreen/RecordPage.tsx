/** The receipt of the open entry, and the form that changes it. */
export function RecordPage() {
  return null;
}
