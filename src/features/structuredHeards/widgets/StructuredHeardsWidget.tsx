import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { RetryLine } from '@/components/feedback/RetryLine';
import type { GridPageMessage } from '@/components/grid/gridPageTypes';
import { useRestOfRows } from '@/components/grid/useRestOfRows';
import { PanelView } from '@/components/rows/PanelView';
import { LoadType } from '@/constants/contentEnums';
import { reportFailure } from '@/features/charts/pageNotices';
import { HeardsPlayController } from '@/features/heards/components/HeardsPlayController';
import { HeardsRealtimeConnector } from '@/features/heards/components/HeardsRealtimeConnector';
import { WithHeardPane } from '@/features/heards/components/WithHeardPane';
import { useHeardArticle } from '@/features/heards/useHeardArticle';
import { useLoadWhenShown } from '@/features/heards/useLiveList';
import {
  formatSheardsToAPIPayload,
  transformStructuredheardsWidgetData,
} from '@/features/workspace/filters/structuredHeardsPayload';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { DataType } from '@/services/realtime/dataType';
import type { GridColumnState } from '@/store/settings/slice';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import type { FilterList } from '../filterList';
import { useStructuredHeards } from '../useStructuredHeards';
import { toCardData } from './cardData';
import { StructuredHeardsGrid } from './StructuredHeardsGrid';
import { StructuredHeardsState } from './StructuredHeardsState';

/** A market has more heards than a table can hold, so beyond these it says how many it sorts. */
const MOST_SORTED = 1000;

/** The live heards of one market, as a table. It is loaded on once a column sorts it. */
export function StructuredHeardsWidget(props: WidgetProps) {
  const { widgetTabData } = props;
  const combinedFilters = transformStructuredheardsWidgetData(widgetTabData);
  const preferences = useSelector(getPreferences);
  const [columns, setColumns] = useState<GridColumnState[]>();
  const { search, list, heardsState, fetchHeards, catchUp, putRealtimeHeard, wsSubscribeKeys } =
    useStructuredHeards(combinedFilters);
  const { isActive, saveData } = useWidget(props, toCardData(heardsState, columns));
  const { pane, openPane, onPanelClose } = useHeardArticle(isActive);
  const { data, loadType, nextPage, flowState, pauseData, error, errorFrom } = heardsState;
  const isLive = wsSubscribeKeys !== undefined && (data.length > 0 || !error);

  useLoadWhenShown(search, isActive, { fetchHeards, catchUp });

  // The table would look as if it ended there.
  const pageError = errorFrom === LoadType.PageLoad && error;
  useEffect(() => {
    if (pageError) reportFailure(pageError);
  }, [pageError]);

  const isPartlySorted = nextPage !== -1 && Boolean(columns?.some(({ sort }) => sort));
  const rest = useRestOfRows({
    list: heardsState,
    isWanted: isPartlySorted && data.length < MOST_SORTED,
    load: () => void list.loadNextPage(),
  });

  const apply = (filters: FilterList) => {
    saveData(
      formatSheardsToAPIPayload(filters, {}, preferences),
      combinedFilters && formatSheardsToAPIPayload(combinedFilters, {}, preferences),
    );
    onPanelClose();
  };

  const openFilters = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.StructuredHeardsFilter,
      params: { activeFilter: search, onApplyFilters: apply },
    });

  const handleEvent = (message: GridPageMessage) => {
    if (message.type === 'onGridStateChange') setColumns(message.payload);
    if (message.type === 'onRowClicked') void openPane(String(message.event.id));
    if (message.type === 'onReachedEnd') void list.loadNextPage();
  };

  return (
    <WithHeardPane onPanelClose={onPanelClose} pane={pane}>
      <StructuredHeardsState
        list={wsSubscribeKeys && heardsState}
        onFilterPress={openFilters}
        onRetry={fetchHeards}
      >
        <PanelView style={styles.panel} testId={`${widgetTabData.widgetId}-structured-grid-view`}>
          {isPartlySorted && !rest.isComing && (
            <RetryLine
              message={t('heards.partLoaded', { count: data.length })}
              onRetry={rest.retry}
            />
          )}
          <StructuredHeardsGrid
            data={data}
            isPending={loadType !== LoadType.Idle}
            onEvent={handleEvent}
            onLoadEnd={() => setColumns(undefined)}
          />
        </PanelView>
      </StructuredHeardsState>
      {isLive && (
        <HeardsPlayController
          newCount={pauseData.length}
          onToggle={list.toggleFlowState}
          state={flowState}
        />
      )}
      <FilterButton
        isActive={wsSubscribeKeys !== undefined}
        onPress={openFilters}
        testId="heards-filter-button"
      />
      {isLive && isActive && (
        <HeardsRealtimeConnector
          dataType={DataType.StructuredHeards}
          onItem={putRealtimeHeard}
          onMissed={catchUp}
          subscribeFilters={wsSubscribeKeys}
        />
      )}
    </WithHeardPane>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    margin: metrics.gridStep,
    marginBottom: 2 * metrics.gridStep,
    overflow: 'hidden',
  },
});
