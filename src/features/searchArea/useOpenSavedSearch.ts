import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { setSavedSearchData } from '@/features/search/actions';
import { useLoader } from '@/hooks/useLoader';
import { NavigationService } from '@/hub/NavigationService';

import { useSearchAccess } from './useSearchAccess';

type Saved = ReturnType<typeof setSavedSearchData>['payload'];

/** Leaves a phone the time to rotate to portrait. */
const OPENING_MS = 1500;

/** Returns a function that opens a saved search in its tab, with its filters. */
export function useOpenSavedSearch() {
  const dispatch = useDispatch();
  const checkAccess = useSearchAccess();
  const [opening, setOpening] = useState<Saved>();
  useLoader(opening ? true : undefined);

  useEffect(() => {
    if (!opening) return undefined;
    const timer = setTimeout(() => {
      // Both at once, or else the current tab would also search for the text.
      NavigationService.navigate(opening.tab);
      dispatch(setSavedSearchData(opening));
      setOpening(undefined);
    }, OPENING_MS);
    return () => clearTimeout(timer);
  }, [dispatch, opening]);

  return (saved: Saved) => {
    if (checkAccess(saved.tab)) setOpening(saved);
  };
}
