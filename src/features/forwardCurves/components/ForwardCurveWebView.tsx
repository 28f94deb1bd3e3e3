import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import curvePage from '@/../assets/pages/forward-curve-charting.html';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AppConstants } from '@/constants/appConstants';
import { fetchBookmarkedCharts } from '@/features/bookmarks/charts/slice';
import { setActiveChartVariant, setActiveLayout } from '@/features/charts/actions';
import { isChartingEvent } from '@/features/charts/chartingEvents';
import type { ChartingEvent, PageSymbol } from '@/features/charts/chartingPageTypes';
import { chartObservableMap } from '@/features/charts/chartTopics';
import { ChartingPage } from '@/features/charts/components/ChartingPage';
import { curveFeatures } from '@/features/charts/pageFeatures';
import { showMessage } from '@/features/charts/pageNotices';
import { isItAdvancedChartActive } from '@/features/charts/selectors';
import { createSymbolTracker, CURVES_LOCATION, trackPlot } from '@/features/charts/symbolUsage';
import type { ChartLayout } from '@/features/charts/types';
import { useChartingPage } from '@/features/charts/useChartingPage';
import { useExportRequests } from '@/features/charts/useExportRequests';
import { useFrontChart } from '@/features/charts/useFrontChart';
import { useTopic } from '@/hooks/useTopic';
import { FORWARD_CURVE_TABS } from '@/hub/names';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';
import { NA } from '@/services/usage/eventParts';

import { CurveSelectionContent } from '../menus/CurveSelectionContent';
import { readCurvePageEvent } from '../pageEvents';
import type { ContractSymbol, ForwardCurveFunctions } from '../pageTypes';
import { currentCurveSymbols, type ForwardCurveRoot } from '../selectors';
import { addCurveSymbolToChart, removeCurveSymbolFromChart } from '../slice';
import { useAssessmentDate } from '../useAssessmentDate';

export type ForwardCurveWebViewProps = {
  /** The curve to open. */
  symbol: PageSymbol;
  /** Opens the layout that was saved last. */
  loadLastChart: boolean;
  /** Opens `layout`. */
  fromBookmark?: boolean;
  layout?: Pick<ChartLayout, 'id'>;
  lastSavedChart?: ChartLayout;
  /** Called with the events that all charting pages have. */
  onEvent: (event: ChartingEvent) => void;
};

const place = { location: CURVES_LOCATION, location_name: NA };

/** The app's side of the curve page: starts it, and passes commands in and events out. */
export function ForwardCurveWebView({
  symbol,
  loadLastChart,
  fromBookmark = false,
  layout,
  lastSavedChart,
  onEvent,
}: ForwardCurveWebViewProps) {
  const dispatch = useDispatch();
  const store = useStore<ForwardCurveRoot>();
  const page = useRef<LocalPageHandle<ForwardCurveFunctions>>(null);
  const [trackSymbol] = useState(createSymbolTracker);
  const [stage, setStage] = useState<'loading' | 'ready' | 'failed'>('loading');
  const { isLookingUp, chooseDays, setIsSeries, setIsCovered } = useAssessmentDate(page);
  const isFocused = useIsFocused();
  const { id, isInFront } = useFrontChart(isFocused);

  const layoutToLoad = fromBookmark && layout?.id !== lastSavedChart?.id ? layout?.id : undefined;
  const isBusy = stage === 'loading' && Boolean(layoutToLoad);
  const { pageProps, createInit, answerPage } = useChartingPage(page, {
    isBusy,
    isInFront,
    onEvent,
  });

  useEffect(() => void dispatch(fetchBookmarkedCharts()), [dispatch]);

  // The contracts, or a chart on a screen above, may have changed the header since.
  const isAdvanced = useSelector(isItAdvancedChartActive);
  const shownLayoutId = useRef<string>(undefined);
  const claimHeader = useEffectEvent(() => {
    if (isAdvanced) dispatch(setActiveChartVariant(FORWARD_CURVE_TABS.ForwardCurves));
    dispatch(setActiveLayout());
    if (shownLayoutId.current) onEvent({ type: 'onLoadChart', chartId: shownLayoutId.current });
  });
  useEffect(() => {
    if (isInFront) claimHeader();
  }, [isInFront]);

  const withRequests = useExportRequests(page, id, stage === 'ready');

  const { anchorSymbol, compareSymbol } = chartObservableMap.FcChart;
  useTopic(anchorSymbol, (key) => page.current?.call('setAnchoreSymbol', key), isInFront);
  useTopic(compareSymbol, (keys) => page.current?.call('setSymbolRange', keys), isInFront);

  const start = () =>
    page.current?.call('init', {
      ...createInit(),
      ...curveFeatures,
      symbol,
      loadLastChart,
      awaitsLayout: layoutToLoad !== undefined && stage === 'loading',
      chartClientId: AppConstants.FORWARD_CURVE_CHART_CLIENT_ID,
    });

  const openContractMenu = ({ curveCode, description }: ContractSymbol) => {
    const isAdded = currentCurveSymbols(store.getState()).includes(curveCode);
    showContextMenu(CurveSelectionContent, {
      actionItems: [isAdded ? 'removeFromChart' : 'addToChart', 'cancel'],
      title: description,
      symbolCode: curveCode,
      onAddToChartPress(name) {
        dispatch(addCurveSymbolToChart(name));
        trackPlot({ name }, place);
      },
      onRemoveFromChartPress: (name) => dispatch(removeCurveSymbolFromChart(name)),
    });
  };

  const handleMessage = (message: unknown) => {
    const event = readCurvePageEvent(message);
    if (!event) return;
    if (event.type === 'onChartReady') {
      setStage('ready');
      if (layoutToLoad && stage !== 'ready')
        page.current?.call('loadChartFromServer', layoutToLoad);
    }
    if (event.type === 'showTickerContext') openContractMenu(event.data.contractSymbol);
    if (event.type === 'changeIsSeriesSymbolRequest') setIsSeries(event.data);
    if (event.type === 'onSymbolSearch') void chooseDays(event.symbol, event.name);
    if (event.type === 'onNotification') showMessage(event.data);
    answerPage(event);
    if (event.type === 'onTrackSymbol') trackSymbol(event.data, place);
    if (event.type === 'onLoadChart') {
      shownLayoutId.current = event.chartId;
      // The header belongs to another chart, until this one claims it.
      if (!isInFront) return;
    }
    if (isChartingEvent(event)) onEvent(withRequests(event));
  };

  if (stage === 'failed') return <FailedLoad onRetry={() => setStage('loading')} />;
  return (
    <>
      <ChartingPage
        {...pageProps}
        isBusy={isBusy}
        onCover={setIsCovered}
        onError={() => setStage('failed')}
        onLoadEnd={start}
        onMessage={handleMessage}
        ref={page}
        source={curvePage}
        testID="forward-curve-chart"
      />
      {isLookingUp && <Loader style={styles.loader} />}
    </>
  );
}

const styles = StyleSheet.create({
  // Another curve can be searched for meanwhile.
  loader: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
