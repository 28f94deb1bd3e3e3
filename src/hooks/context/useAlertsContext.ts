import { useContext } from 'react';

import { slotContexts } from './GlobalContext';

/** Where screens leave their items for the alert preview cards. */
export const useAlertsContext = () => useContext(slotContexts.alerts);
