import { createContext } from 'react';

/** Scrolls the area around a component to its top, for a view that begins anew there. */
export const ScrollTop = createContext(() => {});
