import { useMemo } from 'react';

import { createAnalyticsTemplateSelectors } from './selectors';

/** The selectors of the template with this key, which `getId` makes. */
export function useAnalyticsTemplateSelector(key: string) {
  // The selectors remember their results.
  const selector = useMemo(() => createAnalyticsTemplateSelectors(key), [key]);
  return { selector };
}
