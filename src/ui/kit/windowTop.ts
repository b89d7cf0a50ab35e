import { createContext, type ReactNode } from 'react';

/** What every window opened by the screens below shows above its own content. */
export const WindowTop = createContext<ReactNode>(null);
