import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { setPageNumber } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { runAfterInteractions } from '@/platform/device/appLife';

/** Loads the template's next page of values, and more of them until the list is full. */
export function useNextPage(template: Template, isActive: boolean, isShort: boolean) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const pageNumber = useSelector(selector.pageNumber) ?? 1;
  const pageCount = useSelector(selector.totalPageSize) ?? 1;
  const isPageLoading = useSelector(selector.isPageLoading);
  const error = useSelector(selector.error);
  const hasMore = isActive && pageNumber < pageCount;

  const loadMore = () => {
    if (hasMore && !isPageLoading)
      dispatch(setPageNumber({ ...template, pageNumber: pageNumber + 1 }));
  };

  const fill = useEffectEvent(loadMore);
  const mustFill = isShort && hasMore && !isPageLoading && !error;
  useEffect(
    () => (mustFill ? runAfterInteractions(() => fill()) : undefined),
    [mustFill, pageNumber],
  );

  return {
    loadType: isActive && isPageLoading ? LoadType.PageLoad : LoadType.Idle,
    nextPage: hasMore ? pageNumber + 1 : -1,
    error,
    errorFrom: error && hasMore ? LoadType.PageLoad : null,
    onLoad: loadMore,
  };
}

/**
 * The same for a list of series, some of which have their first value on a further page. Pages that
 * bring no such series are read past.
 */
export function useNextRows(template: Template, count: number) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const hasLaterRows = Boolean(useSelector(selector.laterRows)?.length);
  const [wanted, setWanted] = useState(0);
  const page = useNextPage(template, hasLaterRows, count < wanted);

  const onLoad = () => {
    setWanted(count + 1);
    page.onLoad();
  };
  return { ...page, onLoad };
}
