/** The browser app calls the server that it came from. */
export const SERVER_ADDRESS = '';
