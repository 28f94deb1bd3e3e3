import { useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector, useStore } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { Locked } from '@/components/feedback/Locked';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useScrollingBars } from '@/components/screen/useScrollingHeader';
import { LoadType, NewsTab, PageContentType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { SearchFilters } from '@/constants/filters';
import { checkAlert } from '@/features/alerts/slice';
import { useListAlert } from '@/features/alerts/useListAlert';
import { NewsDetailsSourceType } from '@/features/article/types';
import { CardGap } from '@/features/news/components/CardGap';
import { NewsItem } from '@/features/news/components/NewsItem';
import {
  createSelectorByType,
  getNotesAlertList,
  type SearchTemplateRoot,
} from '@/features/search/templates/selectors';
import { fetchPage, resetPage, setFilters, updateFilters } from '@/features/search/templates/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';
import { COMMON_FILTERS, type MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { getPeriod } from '@/records/articles/filters';
import type { NewsSearchItem } from '@/records/articles/types';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { mayOpen } from '@/store/menu/mayOpen';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

export type SearchTemplateParams = {
  contentType: PageContentType;
  /** One, or several with commas between them. */
  keySector: string;
  title?: string;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.SearchTemplatePage]: SearchTemplateParams;
  }
}

/** The heards, tenders, bids and offers, or subscriber notes of a key sector. */
export function SearchTemplatePage({ route }: ScreenProps<typeof MAIN_ROUTES.SearchTemplatePage>) {
  const { params } = route;
  const isOpen = mayOpen(route.name, useSelector(getUserFlags), params);
  return isOpen ? <SectorPage {...params} /> : <Locked />;
}

function SectorPage({ contentType, keySector, title }: SearchTemplateParams) {
  const { dispatch, getState } = useStore<SearchTemplateRoot>();
  const [, isReachable] = useAccessibility();
  const { setScrollHeaderY, setScrollTabY } = useHeaderAnimation(false);
  const handleScroll = useScrollingBars(setScrollHeaderY, setScrollTabY);
  const top = useHeaderHeight({ withTabBar: false });
  // Created once, because one of them remembers its last result.
  const selectors = useMemo(() => createSelectorByType(contentType), [contentType]);
  const { data, loadType, nextPage, error, errorFrom } = useSelector(selectors.getData);
  const isFilterActive = useSelector(selectors.isFilterActive);

  const isHeards = contentType === PageContentType.Heards;
  const isNotes = contentType === PageContentType.SubscriberNotes;
  const place = { contentType, sector: keySector };

  const load = (kind: LoadType) => void dispatch(fetchPage(keySector, contentType, kind));
  const start = useEffectEvent(() => {
    dispatch(resetPage(contentType));
    load(LoadType.Load);
    if (isNotes) dispatch(checkAlert(getNotesAlertList(keySector)(getState())));
  });
  // Before the screen is painted, because the last page of this kind may have been for another
  // sector.
  useLayoutEffect(() => start(), [contentType, keySector]);

  useInFront((isReturn) => isReturn && load(LoadType.CatchUp));

  const updateFacets = (filters: Pick<SearchFilters, 'period'>) =>
    void dispatch(updateFilters({ ...place, period: getPeriod(filters) }));

  const openFilters = () => {
    const params: CommonFilterParams = {
      filterValuesSelector: selectors.getFilters,
      facetFilterValuesSelector: selectors.getFacetFilters,
      facetsSelector: selectors.getFacets,
      loadFacets: updateFacets,
      withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Keyword],
      withHierarchy: true,
      onApplyFilters(values) {
        dispatch(setFilters({ ...place, values }));
        void trackAppFilterUsage({ location: title, location_name: contentType });
      },
      onChangeFilter: {
        period(period: DatePeriod) {
          updateFacets({ period });
          return { resetFacetFilters: true };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };

  const openArticle = ({ Id }: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        title,
        itemId: Id,
        newsTab: NewsTab.AllNews,
        sourceType: NewsDetailsSourceType.Default,
        hideRelatedItems: true,
        selector: selectors.getData,
        onLoad: () => load(LoadType.PageLoad),
        commodity: keySector,
      },
    });

  return (
    <SafeAreaView
      accessibilityElementsHidden={!isReachable}
      edges={['left', 'right']}
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.fill}
    >
      <PagingFlatList
        recycleItems
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={[styles.content, { paddingTop: top + 2 * metrics.gridStep }]}
        data={data}
        emptyMessage={t('common.emptyMessage')}
        emptyTestId={`${contentType}-empty`}
        emptyTitle={t('common.emptyTitle')}
        error={error}
        errorFrom={errorFrom}
        errorTestId={`${contentType}-error`}
        flatListComponent="stream"
        keyField="Id"
        loadType={loadType}
        nextPage={nextPage}
        onLoad={load}
        onScroll={handleScroll}
        progressViewOffset={top}
        renderItem={({ item }) => (
          <NewsItem
            hideContentType
            hideContent={!isNotes}
            // Breaking news cannot be opened, but heards must be.
            item={isHeards ? { ...item, ImportantStory: undefined } : item}
            onPress={() => openArticle(item)}
            showShareAndBookmark={isNotes}
          />
        )}
        style={styles.fill}
      />
      <FilterButton
        addExtraPadding
        isActive={isFilterActive}
        onPress={openFilters}
        testId={`${contentType}-filter-button`}
      />
      {isNotes && <NotesBell keySector={keySector} />}
    </SafeAreaView>
  );
}

function NotesBell({ keySector }: { keySector: string }) {
  const bell = useListAlert(getNotesAlertList(keySector));
  return (
    <FilterButton
      {...bell}
      addExtraPadding
      accessibilityLabel="subscriber notes alert"
      position={1}
      testId="subscribers-notes-alert-button"
      type={ActivityButtonTypes.Alert}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 2 * metrics.bottomBarHeight },
});
