import { useContext } from 'react';

import { GlobalContext } from './GlobalContext';

/** The app-wide loader flags and their setters. */
export const useLoaderContext = () => useContext(GlobalContext).loader;
