import { useCallback } from 'react';
import { useDispatch } from 'react-redux';

import { fetchUserProfile, fetchUserProfilePreferences } from './slice';

/** Gives the function that loads the user's profile and preferences. */
export function useLoadUserProfile() {
  const dispatch = useDispatch();
  // Effects depend on it, and would load again with each new one.
  return useCallback(() => {
    dispatch(fetchUserProfile());
    dispatch(fetchUserProfilePreferences());
  }, [dispatch]);
}
