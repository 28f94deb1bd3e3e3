import { useMemo } from 'react';
import { useSelector } from 'react-redux';

import {
  createTopicPageSelectors,
  getCurrentGridId,
  type TopicPageSelectorOptions,
} from './selectors';

/** The page's current grid, and the selectors for it, unless the options name another. */
export function useTopicPageSelector(id: string, options: TopicPageSelectorOptions = {}) {
  const gridId = useSelector(getCurrentGridId(id));
  const { gridId: readGridId = gridId, filterType } = options;
  // Created once, because the selectors remember their results, while callers create new options in
  // each render.
  const selector = useMemo(
    () => createTopicPageSelectors(id, { gridId: readGridId, filterType }),
    [id, readGridId, filterType],
  );
  return { selector, gridId };
}
