/** The browser app calls the server that it came from. */
export const SERVER_ADDRESS = '';

/** Where people open the app in a browser. */
export const appAddress = () => location.origin;
