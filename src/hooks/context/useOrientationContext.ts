import { useContext } from 'react';

import { GlobalContext } from './GlobalContext';

/** Whether the window is taller than wide, or wider than tall. */
export const useOrientationContext = () => useContext(GlobalContext).orientation;
