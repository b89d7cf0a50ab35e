/** The script bundle is built with the settings of its build in here. */
declare const process: { env: { TALLYBROOK_SERVER?: string } };

/** The server that this build of the app belongs to, without a slash at its end. */
export const SERVER_ADDRESS = process.env.TALLYBROOK_SERVER ?? 'https://localhost:8787';

/** Where people open the app in a browser. */
export const appAddress = () => SERVER_ADDRESS;
