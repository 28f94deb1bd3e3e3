import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import type { LoadType } from '@/constants/contentEnums';
import type { DocumentViewerParams } from '@/features/documents/components/DocumentViewer';
import { getFiveYearsTimePeriod } from '@/features/workspace/filters/periodValues';
import type { WorkspaceFilterValue } from '@/features/workspace/filters/types';
import { toCardList } from '@/features/workspace/filters/useSearchList';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useListInFront } from '@/hooks/useListInFront';
import { Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenNavigation } from '@/hub/routes';
import { hasFacetChoice } from '@/records/facets/newsFacets';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';

import { ReportItem } from '../components/ReportItem';
import { useReports } from '../useReports';
import { useReportsFilters } from '../useReportsFilters';
import { getShownFilters, updateAppliedFiltersReports } from '../widgetFilters';
import { ReportCards } from './ReportCards';
import { ReportsWidgetArchiveHeader } from './ReportsWidgetArchiveHeader';
import { ReportsWidgetDocumentPane } from './ReportsWidgetDocumentPane';

type ReportsWidgetListProps = {
  widget: WidgetProps;
  /** Lists the issues of this report, not the latest of each. */
  archiveName?: string;
};

/** The reports that fit the filters of one tab, with the opened one beside them. */
export function ReportsWidgetList({ widget, archiveName }: ReportsWidgetListProps) {
  const navigation = useNavigation<ScreenNavigation>();
  const isFocused = useIsFocused();
  const preferences = useSelector(getPreferences);
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const [document, setDocument] = useState<DocumentViewerParams>();
  const { rows, appliedFilters, search, isSettled, isReady } = useReportsFilters(
    widget.widgetTabData,
    archiveName,
  );
  const { ReportsState, fetchReports } = useReports();
  const { saveData, isActive } = useWidget(
    widget,
    isFocused ? { data: toCardList(ReportsState) } : undefined,
  );
  const isNarrow = !isTablet && isPortrait;
  const isArchive = archiveName !== undefined;
  const from = isArchive ? 'archiveReports' : 'reports';

  const load = (loadType: LoadType) => fetchReports({ loadType, filters: search, isArchive });
  useListInFront({
    getList: () => ReportsState,
    load,
    search: JSON.stringify(search),
    isOn: isReady,
  });

  // The list uses the saved filters, so that it is the same now and when the tab is opened again.
  const apply = (value: WorkspaceFilterValue, opening: WorkspaceFilterValue) => {
    setDocument(undefined);
    saveData(
      {
        filters: updateAppliedFiltersReports(value),
        updatedDate: dayjs().format('YYYY-MM-DD HH:mm:ss'),
      },
      { filters: getShownFilters(widget.widgetTabData.filters, opening) },
    );
  };

  const openFilters = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceFilter,
      params: {
        facets: rows,
        filters: { period: appliedFilters.period ?? getFiveYearsTimePeriod(preferences) },
        facetFilterValues: appliedFilters.facets,
        defaultPeriodOnReset: getFiveYearsTimePeriod(preferences),
        defaultFiveYears: true,
        withFilters: [WORKSPACE_FILTERS.Period],
        orderBy: ['Sector', 'Commodity', 'Geography', 'Publication'],
        withHierarchy: true,
        widgetMainTitle: widget.widgetMainTitle,
        from,
        onApplyFilters: apply,
      },
    });

  return (
    <View style={styles.fill}>
      {isArchive && <ReportsWidgetArchiveHeader goBack={navigation.goBack} name={archiveName} />}
      <View style={styles.row}>
        <View
          importantForAccessibility={document ? 'no-hide-descendants' : 'auto'}
          style={styles.fill}
        >
          <ReportCards
            {...ReportsState}
            contentContainerStyle={styles.content}
            onLoad={load}
            renderItem={({ item }) => (
              <ReportItem
                isFromWorkspace
                from={from}
                item={item}
                localNavigation={navigation}
                onItemPress={setDocument}
              />
            )}
          />
        </View>
        {/* A hidden viewer would still react to the back button. */}
        {document && isActive && isFocused && (
          <ReportsWidgetDocumentPane
            key={document.id}
            document={document}
            isCovering={isNarrow}
            onClose={() => setDocument(undefined)}
          />
        )}
      </View>
      {!(document && isNarrow) && (
        <FilterButton
          hideForAccessibility={document !== undefined}
          isActive={hasFacetChoice(appliedFilters.facets) || appliedFilters.period !== undefined}
          // The sheet keeps the rows that it opens with, so they have to be loaded first.
          isLoading={!isSettled}
          onPress={openFilters}
          testId="reports-filter-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flex: 1, flexDirection: 'row', overflow: 'hidden' },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 12 * metrics.gridStep },
});
