import { type AnalyticsTemplateSelectors, createAnalyticsTemplateSelectors } from './selectors';

/**
 * Cached, because each row of a long list uses them several times, and they remember their results.
 */
const made = new Map<string, AnalyticsTemplateSelectors>();

/** The selectors of the template with this key, which `getId` makes. */
export function useAnalyticsTemplateSelector(key: string) {
  const selector = made.get(key) ?? createAnalyticsTemplateSelectors(key);
  made.set(key, selector);
  return { selector };
}
