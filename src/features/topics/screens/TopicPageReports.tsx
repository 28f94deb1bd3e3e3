/*
 * Lists the reports of one topic page, page by page, with a button for their filters. The filters
 * and the loaded reports come from the store; `load` sends the filters back with the page id to
 * search again. The list, the in-front hook and the alert environment share this one function, so
 * a load started by any of them uses the same filters.
 */
import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import type { LoadType } from '@/constants/contentEnums';
import { useCreateAlertEnvironment } from '@/features/alerts/useCreateAlertEnvironment';
import { getFavoriteReportsList } from '@/features/bookmarks/reports/favorites/selectors';
import { CardGap } from '@/features/news/components/CardGap';
import { ReportItem } from '@/features/reports/components/ReportItem';
import { savedReportsFilter } from '@/features/reports/components/savedReportsFilter';
import { useListInsets } from '@/features/reports/useListInsets';
import { useListInFront } from '@/hooks/useListInFront';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { t } from '@/i18n/t';
import { getReportKey } from '@/records/reports/reportHelpers';

import { searchTopicPageReports, setReportsFilters } from '../actions';
import type { TopicTabProps } from '../components/topicParams';
import { FilterType } from '../types';
import { useTopicPageNewsFilterPress } from '../useTopicPageNewsFilterPress';
import { useTopicPageSelector } from '../useTopicPageSelector';

/** The reports of the page's sector. Offline it shows those of them that are kept on the device. */
function Reports({ route }: TopicTabProps) {
  const { id } = route.params;
  const dispatch = useDispatch();
  const { isOfflineMode } = useOfflineModeInfo();
  const { headerOffset, contentStyle } = useListInsets(true);
  const handleScroll = useScrollingHeader();

  // The filter type is needed: without it the filter selectors have no feed to read and answer
  // with the initial filters and no facet choices.
  const { selector } = useTopicPageSelector(id, { filterType: FilterType.Reports });
  const filters = useSelector(selector.getFilters);
  const isFiltered = useSelector(selector.getIsFilterActive);
  const { data, nextPage, loadType, error, errorFrom } = useSelector(selector.getReports);
  const keptKeys = useSelector(getFavoriteReportsList);
  // Kept reports are matched by `getReportKey`, not by the `Id` that keys the list. Missing data
  // stays missing instead of turning into an empty array.
  const reports = isOfflineMode
    ? data?.filter((item) => keptKeys.includes(getReportKey(item)))
    : data;

  // `id` and `loadType` come after the spread, so they win over members of the same name in the
  // filters.
  const load = (type: LoadType) =>
    dispatch(searchTopicPageReports({ ...filters, id, loadType: type }));
  // The filters are passed as a string, which is equal whenever their content is equal, even if
  // the object is a new one.
  useListInFront({
    // Gives the full list and not the one narrowed for offline use, so that reports which are
    // merely hidden do not look as if they were never loaded.
    getList: () => ({ data, loadType }),
    load,
    search: JSON.stringify(filters),
  });

  // Gets the reports as they are shown, with an empty array while there are none.
  useCreateAlertEnvironment({
    loadStateSelector: selector.getReports,
    data: reports ?? [],
    loader: load,
  });
  // The choices go through `setReportsFilters` into the store and return through `getFilters`,
  // from where `load` and the search string above pick them up.
  const handleFilterPress = useTopicPageNewsFilterPress({
    id,
    type: FilterType.Reports,
    setFiltersAction: setReportsFilters,
    customFilter: savedReportsFilter,
  });

  // Offline the list gets -1 in place of the stored next page, since a further page could not be
  // fetched. The filter button stays available in both modes.
  return (
    <>
      <PagingFlatList
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={contentStyle}
        data={reports}
        emptyMessage={t('reports.emptyMessage')}
        emptyTestId="topic-page-reports-empty"
        emptyTitle={t('reports.emptyTitle')}
        error={error}
        errorFrom={errorFrom}
        errorTestId="topic-page-reports-error"
        keyField="Id"
        loadType={loadType}
        nextPage={isOfflineMode ? -1 : nextPage}
        onLoad={load}
        onScroll={handleScroll}
        progressViewOffset={headerOffset}
        renderItem={({ item }) => (
          <ReportItem additionalInfo={{ id }} from="topicPage" item={item} />
        )}
      />
      <FilterButton
        isActive={isFiltered}
        onPress={handleFilterPress}
        testId="topic-page-reports-filter-button"
      />
    </>
  );
}

export const TopicPageReports = SafeAreaViewHOC(Reports);
