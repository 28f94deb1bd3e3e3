import { useContext } from 'react';

import { GlobalContext } from './GlobalContext';

/** Where screens leave their items for the alert preview cards. */
export const useAlertsContext = () => useContext(GlobalContext).alerts;
