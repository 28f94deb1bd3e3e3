import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { LoadType } from '@/constants/contentEnums';
import { NewsDetailsSourceType } from '@/features/article/types';
import { getSelection } from '@/features/workspace/filters/facets';
import type { WorkspaceFilterValue } from '@/features/workspace/filters/types';
import { toCardList } from '@/features/workspace/filters/useSearchList';
import { getDefaultTimePeriod } from '@/features/workspace/periods';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { useAppColors } from '@/hooks/useAppColors';
import { useListInFront } from '@/hooks/useListInFront';
import { Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { NewsSearchItem } from '@/records/articles/types';
import { trackWidgetArticleUsage } from '@/services/usage/articleEvents';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { CardGap } from '../../components/CardGap';
import { WrittenContentItem } from '../../components/WrittenContentItem';
import {
  getCustomDateRange,
  getDefaultPayloadFilters,
  isFiltered,
  toSheetSelection,
} from '../savedFilters';
import { useWrittenContent } from '../useWrittenContent';
import { useWrittenContentFilters } from '../useWrittenContentFilters';
import { WrittenContentList } from './WrittenContentList';

const { Period, KeyPage, Keyword } = WORKSPACE_FILTERS;
const commonRows = [Period, KeyPage, Keyword];

/** The articles that fit the filters of one tab. */
export function WrittenContentWidget(props: WidgetProps) {
  const { widgetTabData, widgetMainTitle } = props;
  const colors = useAppColors();
  const preferences = useSelector(getPreferences);
  const { rows, facets, facetLoading, search } = useWrittenContentFilters(widgetTabData);
  const { writtenContentState, fetchWrittenContent } = useWrittenContent();
  const { saveData } = useWidget(props, toCardList(writtenContentState));
  const { combinedFilters } = search;

  const load = (loadType: LoadType) => fetchWrittenContent({ ...search, loadType });
  useListInFront({
    getList: () => writtenContentState,
    load,
    search: JSON.stringify(search),
    isOn: !facetLoading,
  });

  // The list uses the saved filters, so that it is the same now and when the tab is opened again.
  const toData = (value: WorkspaceFilterValue) => {
    const applied = { filters: value.filters, facets: getSelection(value.facets) };
    return {
      filters: getDefaultPayloadFilters(applied, facets),
      ...getCustomDateRange(applied, preferences),
    };
  };

  const openFilters = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceFilter,
      params: {
        facets: rows,
        filters: combinedFilters.filters,
        facetFilterValues: toSheetSelection(combinedFilters.facets),
        defaultValues: { period: getDefaultTimePeriod(preferences) },
        withFilters: commonRows,
        orderBy: ['Sectors', 'Commodity', 'Geography', 'Contenttype', ...commonRows],
        withHierarchy: true,
        defaultTimePeriod: getDefaultTimePeriod(preferences),
        widgetMainTitle,
        onApplyFilters: (value, opening) => saveData(toData(value), toData(opening)),
      },
    });

  const openArticle = (item: NewsSearchItem) => {
    void trackWidgetArticleUsage(item, widgetMainTitle);
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        sourceType: NewsDetailsSourceType.WrittenContent,
        title: ' ',
        writtenContentState,
        writtenContentSearch: search,
      },
    });
  };

  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]}>
      <WrittenContentList
        {...writtenContentState}
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={styles.content}
        errorTestId="widget-Market-Price-error"
        onLoad={load}
        renderItem={({ item }) => (
          <WrittenContentItem item={item} onPress={() => openArticle(item)} />
        )}
      />
      {writtenContentState.loadType !== LoadType.Load && (
        <FilterButton
          isActive={isFiltered(combinedFilters)}
          onPress={openFilters}
          testId="writtenContent-filter-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 12 * metrics.gridStep },
});
