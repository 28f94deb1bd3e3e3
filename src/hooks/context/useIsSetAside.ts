import { createContext, use } from 'react';

/**
 * True inside an overlay that waits, out of sight, for the user to return to its screen. It must not
 * take the keyboard, the back button or the screen reader from what is in front.
 */
export const SetAsideContext = createContext(false);

export const useIsSetAside = () => use(SetAsideContext);
