import { useContext } from 'react';

import { slotContexts } from './GlobalContext';

/** The app-wide loader flags and their setters. */
export const useLoaderContext = () => useContext(slotContexts.loader);
