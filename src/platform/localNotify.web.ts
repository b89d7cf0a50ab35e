// Browsers show nothing for a page that is closed, which is what these are for.

export const scheduleNotification = async (
  _id: number,
  _title: string,
  _body: string,
  _at: number,
) => false;
export async function cancelNotifications() {}
export const takeLaunchNotification = async (): Promise<unknown> => undefined;
export const onNotificationTapped = (_callback: (id: unknown) => void) => () => {};
