import { useMemo } from 'react';
import { useSelector } from 'react-redux';

import {
  createTopicPageSelectors,
  getCurrentGridId,
  type TopicPageSelectorOptions,
} from './selectors';

/** The page's current grid, and selectors that follow it unless the options name another. */
export function useTopicPageSelector(id: string, options: TopicPageSelectorOptions = {}) {
  const gridId = useSelector(getCurrentGridId(id));
  const { gridId: readGridId = gridId, filterType } = options;
  // The selectors remember their results, and callers write their options anew in each render.
  const selector = useMemo(
    () => createTopicPageSelectors(id, { gridId: readGridId, filterType }),
    [id, readGridId, filterType],
  );
  return { selector, gridId };
}
