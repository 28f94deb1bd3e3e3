import { useLayoutEffect, useRef } from 'react';
import { useStore } from 'react-redux';

import { type AlertsRoot, resumeEditing } from '@/features/alerts/slice';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';

import type { EditorRoot } from '../filterEditor/selectors';
import { resumeFilters } from '../filterEditor/slice';

/**
 * Keeps what has been changed in an alert while its sheet waits out of sight, since another alert
 * may be edited meanwhile.
 */
export function useKeptEdits() {
  const { dispatch, getState } = useStore<AlertsRoot & EditorRoot>();
  const isSetAside = useIsSetAside();
  const kept = useRef<AlertsRoot & EditorRoot>(undefined);

  useLayoutEffect(() => {
    if (isSetAside) {
      kept.current = getState();
    } else if (kept.current) {
      dispatch(resumeEditing(kept.current.alerts));
      dispatch(resumeFilters(kept.current.newsFilterEditor));
      kept.current = undefined;
    }
  }, [isSetAside, dispatch, getState]);
}
