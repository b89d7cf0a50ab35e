import { createContext } from 'react';

/** Closes the sheet around a component as its close text does: it slides away first. */
export const LeaveSheet = createContext(() => {});
