import { useContext } from 'react';

import { slotContexts } from './GlobalContext';

/** Whether the app runs on a tablet. */
export const useTabletContext = () => useContext(slotContexts.tablet);
