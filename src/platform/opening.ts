/** Takes away what the platform shows until the app has drawn its first screen; phones do so themselves. */
export function endOpening(): void {}
