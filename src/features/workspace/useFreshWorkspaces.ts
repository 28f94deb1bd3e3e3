import { useDispatch } from 'react-redux';

import { useInFront } from '@/hooks/useInFront';

import { renewMyWorkspaces } from './slice';

/** Lists what other devices have changed: when the menu opens, and when the user comes back to it. */
export function useFreshWorkspaces() {
  const dispatch = useDispatch();
  useInFront(() => dispatch(renewMyWorkspaces()));
}
