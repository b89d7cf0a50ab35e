/**
 * Keeps the phone's own language models up to date for as long as the app runs; gives the function
 * that ends it. This version carries no models, so there is nothing to keep.
 */
export function startModelAutoDownload(): () => void {
  return () => {};
}
