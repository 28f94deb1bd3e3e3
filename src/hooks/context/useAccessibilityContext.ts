import { useContext } from 'react';

import { slotContexts } from './GlobalContext';

/** The last known state of the screen reader. */
export const useAccessibilityContext = () => useContext(slotContexts.accessibility);
