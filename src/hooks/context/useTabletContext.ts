import { useContext } from 'react';

import { GlobalContext } from './GlobalContext';

/** Whether the app runs on a tablet. */
export const useTabletContext = () => useContext(GlobalContext).tablet;
