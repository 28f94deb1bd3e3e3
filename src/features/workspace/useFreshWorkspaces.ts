import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { useAppState } from '@/hooks/device/useAppState';

import { renewMyWorkspaces } from './slice';

/** Lists what other devices have changed: when the menu opens, and when the user comes back to it. */
export function useFreshWorkspaces() {
  const dispatch = useDispatch();
  const isInFront = useAppState().appState === 'active';
  useEffect(() => {
    if (isInFront) dispatch(renewMyWorkspaces());
  }, [dispatch, isInFront]);
}
