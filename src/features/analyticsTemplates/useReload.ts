import { useDispatch, useSelector } from 'react-redux';

import { fetchAnalyticsFilter, fetchSearchData } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

/** Repeats a load that has failed. It keeps the chosen filters, which opening anew would reset. */
export function useReload(template: Template) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isOpen = Boolean(useSelector(selector.filterData)?.length);
  return () => void dispatch((isOpen ? fetchSearchData : fetchAnalyticsFilter)(template));
}
