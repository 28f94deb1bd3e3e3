import { useContext } from 'react';

import { GlobalContext } from './GlobalContext';

/** The last known state of the screen reader. */
export const useAccessibilityContext = () => useContext(GlobalContext).accessibility;
