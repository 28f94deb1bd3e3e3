import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { useLoader } from '@/hooks/useLoader';
import { NavigationService } from '@/hub/NavigationService';

import { setSavedSearchData } from './actions';

type Saved = ReturnType<typeof setSavedSearchData>['payload'];

/** Leaves a phone the time to turn upright. */
const OPENING_MS = 1500;

/** Gives the function that shows a saved search again, in its tab and with its filters. */
export function useOpenSavedSearch() {
  const dispatch = useDispatch();
  const [opening, setOpening] = useState<Saved>();
  useLoader(opening ? true : undefined);

  useEffect(() => {
    if (!opening) return undefined;
    const timer = setTimeout(() => {
      // In one go, or the tab that is in front would search for the text too.
      NavigationService.navigate(opening.tab);
      dispatch(setSavedSearchData(opening));
      setOpening(undefined);
    }, OPENING_MS);
    return () => clearTimeout(timer);
  }, [dispatch, opening]);

  return (saved: Saved) => setOpening(saved);
}
