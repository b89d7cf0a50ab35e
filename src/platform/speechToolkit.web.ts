/** A browser listens while somebody speaks, not to recordings: see `browserListener.ts`. */
export const speechToolkit = () => null;

export { listensHere } from './browserListener';
