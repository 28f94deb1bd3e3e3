import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { setCurrentGridId } from './actions';
import type { TopicPageName } from './types';

type CurrentGrid = TopicPageName & { id: string; gridId: string };

/** Switches the grid. A loader replaces it for one frame, so that the press is visible at once. */
export function useChangeTopicPageGrid({ id, gridId, commodity, serviceline }: CurrentGrid) {
  const dispatch = useDispatch();
  const [isLoading, setIsLoading] = useState(false);

  useEffect(() => {
    if (!isLoading) return undefined;
    const frame = requestAnimationFrame(() => setIsLoading(false));
    return () => cancelAnimationFrame(frame);
  }, [isLoading]);

  const localLoadingStart = () => setIsLoading(true);

  function handleChangeGrid(title: string) {
    if (title === gridId) return;
    dispatch(setCurrentGridId(id, title, serviceline, commodity));
    localLoadingStart();
  }

  return { handleChangeGrid, localLoadingStart, isLoading };
}
