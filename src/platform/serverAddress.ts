/** Written into the script by the build, from the setting of the same name. */
declare const process: { env: { TALLYBROOK_SERVER: string } };

/** The server that this build of the app belongs to. */
export const SERVER_ADDRESS = process.env.TALLYBROOK_SERVER;
