import { useContext } from 'react';

import { slotContexts } from './GlobalContext';

/** Whether the window is taller than wide, or wider than tall. */
export const useOrientationContext = () => useContext(slotContexts.orientation);
