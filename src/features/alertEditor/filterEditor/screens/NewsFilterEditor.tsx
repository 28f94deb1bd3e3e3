import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { HeaderLinkButton } from '@/components/buttons/HeaderLinkButton';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { LoadType } from '@/constants/contentEnums';
import { getWrittenContentTab } from '@/features/alerts/alertRecord';
import { type ManageAlertParams, showManageAlert } from '@/features/alerts/manageAlert';
import { getAlertById } from '@/features/alerts/selectors';
import { CardGap } from '@/features/news/components/CardGap';
import { NewsItem } from '@/features/news/components/NewsItem';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useListViewType } from '@/hooks/useListViewType';
import { COMMON_FILTERS, MAIN_ROUTES, Overlays } from '@/hub/names';
import { isStepBack } from '@/hub/isStepBack';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { BottomOffset, metrics } from '@/theme/metrics';

import * as selectors from '../selectors';
import * as editor from '../slice';

declare module '@/hub/routes' {
  interface RouteParams {
    /** The params of the sheet, to which the editor returns. */
    [MAIN_ROUTES.NewsFilterEditor]: ManageAlertParams;
  }
}

type NewsFilterEditorProps = ScreenProps<typeof MAIN_ROUTES.NewsFilterEditor>;

const { commodity, geography, type } = facetFilterNames;
const location = MAIN_ROUTES.NewsFilterEditor;

/**
 * "Done" keeps the filters; every other way back restores those that the editor was opened with.
 */
function useWaysOut({ route, navigation }: NewsFilterEditorProps) {
  const { dispatch, getState } = useStore<selectors.EditorRoot>();
  const [atStart] = useState(() => selectors.getStatus(getState()));
  const isDone = useRef(false);

  useLayoutEffect(() => {
    const finish = () => {
      isDone.current = true;
      navigation.goBack();
    };
    navigation.setOptions({
      headerRight: () => (
        <HeaderLinkButton label={t('common.done')} onPress={finish} testId="done" />
      ),
    });
  }, [navigation]);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        // A link or a sign-out has taken the user elsewhere.
        if (!isStepBack(action)) {
          dispatch(editor.setDefaultState());
          return;
        }
        dispatch(editor.setEmptyData());
        if (!isDone.current) {
          dispatch(editor.setEditMode(atStart.isEditMode));
          dispatch(editor.setManageFilters({ ...atStart, facets: atStart.facetFilters }));
        }
        showManageAlert({ ...route.params, fromAlertPage: true });
      }),
    [navigation, dispatch, atStart, route.params],
  );
}

/** Changes the filters of a news alert, and shows the articles that fit them. */
export function NewsFilterEditor(props: NewsFilterEditorProps) {
  const { id, routeName } = props.route.params;
  const { dispatch } = useStore();
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const { viewType } = useListViewType(true);
  const tab = getWrittenContentTab(useSelector(getAlertById(id)), routeName);
  const { data, loadType, nextPage, error, errorFrom, isEditMode } = useSelector(
    selectors.getStatus,
  );
  const isFiltered = useSelector(selectors.isFilterActive);
  useWaysOut(props);

  const load = (kind: LoadType, isStart = false) =>
    dispatch(editor.fetchAlertNews({ id, tab, loadType: kind, isStart }));

  const handleMount = useEffectEvent(() => load(LoadType.Load, !isEditMode));
  useEffect(() => {
    handleMount();
  }, []);

  const openArticle = (itemId: string) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId,
        sourceType: 'Default',
        selector: selectors.getStatus,
        onLoad: () => load(LoadType.PageLoad),
      },
    });

  const openFilters = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CommonFilter,
      params: {
        filterValuesSelector: selectors.getFilters,
        facetFilterValuesSelector: selectors.getFacetFilters,
        facetsSelector: selectors.getFacets,
        loadFacets: () => dispatch(editor.updateFilters({ tab })),
        withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Keyword],
        withHierarchy: true,
        orderBy: tab === 'subscriberNotes' ? [commodity, geography, type] : undefined,
        onApplyFilters(values) {
          dispatch(editor.setFilters({ id, tab, values }));
          void trackAppFilterUsage({ location, location_name: location });
        },
      },
    });

  const gap = isTablet ? 70 : 2 * metrics.gridStep;
  return (
    <>
      <PagingFlatList
        showViewType
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={[styles.content, { paddingTop: isScreenReaderOn ? 0 : gap }]}
        data={data ?? []}
        emptyMessage={t('news.empty.message')}
        emptyTestId="alert-news-empty"
        emptyTitle={t('news.empty.title')}
        error={error}
        errorFrom={errorFrom}
        errorMessage={t('news.error.message')}
        errorTestId="alert-news-error"
        errorTitle={t('news.error.title')}
        keyField="Id"
        keyboardDismissMode="on-drag"
        loadType={loadType}
        nextPage={nextPage}
        onLoad={(kind) => load(kind)}
        renderItem={({ item }) => (
          <NewsItem
            item={item}
            notificationPosition={BottomOffset.large}
            onPress={() => openArticle(item.Id)}
            showShareAndBookmark={false}
            viewType={viewType}
          />
        )}
        switcherPaddingTop={2 * metrics.gridStep}
      />
      <FilterButton isActive={isFiltered} onPress={openFilters} testId="filter-button" />
    </>
  );
}

export function getNewsFilterEditorOptions(): HeaderOptions {
  const title = t('alertsNews.editNews');
  return { title, headerTitle: () => <CustomHeaderTitle isNarrow title={title} /> };
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 2 * metrics.gridStep } });
