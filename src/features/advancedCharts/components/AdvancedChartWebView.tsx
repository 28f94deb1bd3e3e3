import { useIsFocused, useRoute } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import chartingPage from '@/../assets/pages/advanced-charting.html';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { configService } from '@/config/configService';
import { fetchBookmarkedCharts } from '@/features/bookmarks/charts/slice';
import { showSavedNotice } from '@/features/calculations/showSavedNotice';
import {
  fetchFxUomConfigDetails,
  setActiveChartVariant,
  setActiveLayout,
  setTempAnchorSymbol,
} from '@/features/charts/actions';
import { chartCalcObservableMap, chartObservableMap } from '@/features/charts/chartTopics';
import { ChartingPage } from '@/features/charts/components/ChartingPage';
import { enabledFeatures, getDisabledFeatures } from '@/features/charts/pageFeatures';
import { showMessage } from '@/features/charts/pageNotices';
import { isItAdvancedChartActive } from '@/features/charts/selectors';
import { createSymbolTracker, CURVES_LOCATION } from '@/features/charts/symbolUsage';
import type { ChartLayout } from '@/features/charts/types';
import { useChartingPage } from '@/features/charts/useChartingPage';
import { useExportRequests } from '@/features/charts/useExportRequests';
import { useFrontChart } from '@/features/charts/useFrontChart';
import { type FoundSeries, useOffers } from '@/features/charts/useOffers';
import { useOtherChanges } from '@/features/workspace/useOtherChanges';
import { OuterFocusContext } from '@/hooks/context/outerFocus';
import { useTopic } from '@/hooks/useTopic';
import { Overlays, TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';
import { NA } from '@/services/usage/eventParts';
import { getUserFlags } from '@/store/user/selectors';

import { readChartPageEvent } from '../pageEvents';
import type {
  AdvancedChartFunctions,
  ChartPageEvent,
  FirstSymbol,
  FxUomOffer,
  FxUomSettings,
  PlottedCurve,
  WidgetLayoutState,
} from '../pageTypes';
import { useCalculationEnds } from './useCalculationEnds';
import { useChosenSymbols } from './useChosenSymbols';
import { useLayoutSaves } from './useLayoutSaves';

export type AdvancedChartWebViewProps = {
  /**
   * The anchor symbol. Without `followsSymbols` it is only read at the start: for another one, mount
   * a new chart.
   */
  symbol?: FirstSymbol;
  compareSymbols?: readonly FirstSymbol[];
  /** The symbols can change while the chart is open, which keeps what the user has added to it. */
  followsSymbols?: boolean;
  /** Opens the layout that was saved last. */
  loadLastChart?: boolean;
  /** Begins with a value a day, also of hourly series. */
  isDaily?: boolean;
  /** "contracts" for the contracts of a forward curve. */
  chartType?: string;
  /** The chart stands in a workspace. */
  fromWs?: boolean;
  /** Opens `layout`. */
  fromBookmark?: boolean;
  layout?: Pick<ChartLayout, 'id'>;
  lastSavedChart?: ChartLayout;
  /** A saved calculation to plot. */
  calculationItem?: PlottedCurve;
  /** Whether symbols and calculations that are chosen in sheets are added to this chart. */
  isActiveWidget?: boolean;
  /** The chart is a card of a workspace. */
  isMiniView?: boolean;
  /** False for a widget of a workspace that is not the one on the screen. */
  isChartVisible?: boolean;
  /** Of the topic page, for usage events. */
  commodity?: string;
  /** The layout that its widget keeps. */
  chartData?: WidgetLayoutState;
  /** Called with every event of the page, after the chart itself has handled it. */
  onEvent?: (event: ChartPageEvent) => void;
  onLoadEnd?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

function getUsagePlace(routeName: string, isContracts: boolean, commodity: string | undefined) {
  if (commodity) return { location: commodity, location_name: 'Chart' };
  if (isContracts) return { location: CURVES_LOCATION, location_name: 'Contracts' };
  return {
    location: routeName === TOPIC_PAGE_TABS.Chart ? 'Topic Pages' : 'Advanced Charting',
    location_name: NA,
  };
}

/** The app's side of the charting page: starts it, and passes commands in and events out. */
export function AdvancedChartWebView({
  symbol: firstSymbol,
  compareSymbols,
  followsSymbols = false,
  loadLastChart,
  isDaily,
  chartType,
  fromWs = false,
  fromBookmark = false,
  layout,
  lastSavedChart,
  calculationItem,
  isActiveWidget = true,
  isMiniView = false,
  isChartVisible = true,
  commodity,
  chartData,
  onEvent,
  onLoadEnd,
  containerStyle,
}: AdvancedChartWebViewProps) {
  const dispatch = useDispatch();
  const routeName: string = useRoute().name;
  const page = useRef<LocalPageHandle<AdvancedChartFunctions>>(null);
  const offers = useOffers();
  const [symbol] = useState(firstSymbol);
  const [trackSymbol] = useState(createSymbolTracker);
  const [stage, setStage] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [anchor, setAnchor] = useState('');

  const layoutToLoad = fromBookmark && layout?.id !== lastSavedChart?.id ? layout?.id : undefined;
  const isFocused = useIsFocused();
  // A widget is still on the screen when the tab beside it shows its data.
  const isOnScreen = use(OuterFocusContext) && (chartData ? isChartVisible : isFocused);
  const { id, isInFront } = useFrontChart(isOnScreen);
  const isListening = isInFront && isActiveWidget;
  const isBusy = stage === 'loading' && Boolean(layoutToLoad ?? calculationItem);
  const { pageProps, createInit, answerPage } = useChartingPage(page, {
    isBusy,
    isInFront,
    onEvent,
  });
  const isContracts = chartType === 'contracts';
  const { hasWatchListAccess: hasWatchlists } = useSelector(getUserFlags);

  // A card reloads its page for each layout that needs it.
  const [loads, setLoads] = useState({ chartData, count: 0 });
  if (chartData !== loads.chartData)
    setLoads({ chartData, count: loads.count + (chartData?.isRefreshNeed ? 1 : 0) });

  useEffect(() => {
    if (isMiniView) return;
    // The contracts are also mounted behind the curves; there the tabs say which chart is shown.
    if (!isContracts) dispatch(setActiveChartVariant(routeName));
    dispatch(fetchFxUomConfigDetails());
    dispatch(fetchBookmarkedCharts());
  }, [dispatch, isContracts, isMiniView, routeName]);

  // The active layout must belong to the chart in front; the stored one may be another chart's.
  const isAdvanced = useSelector(isItAdvancedChartActive);
  const shownLayoutId = useRef<string>(undefined);
  const claimLayout = useEffectEvent(() => {
    if (!isAdvanced) dispatch(setActiveChartVariant(routeName));
    dispatch(setActiveLayout());
    if (shownLayoutId.current) onEvent?.({ type: 'onLoadChart', chartId: shownLayoutId.current });
  });
  useEffect(() => {
    if (isInFront && !isMiniView) claimLayout();
  }, [isInFront, isMiniView]);

  // The header adds this anchor to watchlists, so it must be that of the chart in front. Taking
  // over the header, as above, clears it.
  useEffect(() => {
    if (isInFront && !isMiniView) dispatch(setTempAnchorSymbol(anchor));
  }, [dispatch, isInFront, isMiniView, anchor]);

  const withRequests = useExportRequests(page, id, stage === 'ready');
  useChosenSymbols(page, [firstSymbol, ...(compareSymbols ?? [])], {
    isOn: followsSymbols && stage === 'ready',
  });

  const { anchorSymbol, compareSymbol } = chartObservableMap.AdChart;
  const { ApplyCustomCurve, RemoveSymbol } = chartCalcObservableMap.AdChart;
  useTopic(anchorSymbol, (key) => page.current?.call('symbolAnchoreSymbol', key), isListening);
  useTopic(compareSymbol, (keys) => page.current?.call('setSymbolRange', keys), isListening);
  // Calculations have keys of their own, so each chart finds those that it shows, also after the
  // user has gone on to another one.
  useTopic(
    RemoveSymbol,
    (items) => page.current?.call('removeSymbolCalculationItem', items),
    !isMiniView,
  );
  useTopic(
    ApplyCustomCurve,
    (curves) => {
      // One that was made in a search is on no chart.
      const plotted = curves.filter(({ symbol }) => symbol !== undefined);
      if (plotted.length === 0) return;
      page.current?.call(
        'savedCustomCurveApply',
        plotted.map(({ shortKey, symbol, value }) => ({ shortKey, symbol, name: value })),
      );
      if (isListening && !calculationItem) showSavedNotice(plotted.length);
    },
    !isMiniView,
  );
  const { followCalculations, giveBackCalculations } = useCalculationEnds(page, isListening);
  const followSaves = useLayoutSaves(page, chartData, loads.count);
  const noteLayout = useOtherChanges(chartData?.layout, (before) =>
    page.current?.call('showLayout', chartData ?? {}, before),
  );

  const start = () => {
    giveBackCalculations();
    page.current?.call('init', {
      ...createInit(),
      symbol,
      compareSymbols,
      loadLastChart,
      awaitsLayout: layoutToLoad !== undefined && stage === 'loading',
      exportV2Url: `${configService.getEnv().Tavrin}/search/v2/symbol`,
      enabledFeatures,
      disabledFeatures: getDisabledFeatures(fromWs),
      isFromForwardCurve: isContracts,
      chartType,
      isDaily,
      fromWs,
      isMiniView,
      hasWatchlists,
      savedChartData: fromWs ? chartData : undefined,
    });
    onLoadEnd?.();
  };

  const offerTerms = ({ symbol: key, isAnchor, ...offer }: FxUomOffer & FoundSeries) => {
    const updateFxUomHandler = (settings: FxUomSettings) =>
      page.current?.call('updateFxUomHandler', { ...settings, symbol: key, isAnchor });
    offers.offer({ symbol: key, isAnchor }, (sheet) =>
      NavigationService.getOverlayManager()?.show({
        id: Overlays.AdvancedChartFxUomPopup,
        params: { ...offer, ...sheet, updateFxUomHandler },
      }),
    );
  };

  const handleReady = () => {
    setStage('ready');
    // A page that replaces another one goes on with what that showed.
    if (stage === 'ready') return;
    if (layoutToLoad) page.current?.call('loadChartFromServer', layoutToLoad);
    if (calculationItem) page.current?.call('savedCustomCurveApply', [calculationItem]);
  };

  const handleMessage = (message: unknown) => {
    const event = readChartPageEvent(message);
    if (!event) return;
    followSaves(event);
    followCalculations(event);
    if (event.type === 'onChartLayoutChanged') noteLayout(event.data.layout);
    if (event.type === 'onChartReady') handleReady();
    if (event.type === 'onNotification') showMessage(event.data);
    answerPage(event);
    if (event.type === 'onLoadChart') {
      shownLayoutId.current = event.chartId;
      // The header belongs to another chart, until this one claims it.
      if (!isInFront) return;
    }
    if (event.type === 'onAnchorChanged') setAnchor(event.symbol);
    if (event.type === 'onTrackSymbol')
      trackSymbol(event.data, getUsagePlace(routeName, isContracts, commodity));
    if (event.type === 'onSymbolPressed') offers.press(event.data);
    if (event.type === 'onSymbolSearch') offerTerms(event.data);
    onEvent?.(withRequests(event));
  };

  if (stage === 'failed') return <FailedLoad onRetry={() => setStage('loading')} />;
  return (
    <ChartingPage
      key={loads.count}
      {...pageProps}
      isBusy={isBusy}
      onCover={offers.setIsCovered}
      onError={() => setStage('failed')}
      onLoadEnd={start}
      onMessage={handleMessage}
      ref={page}
      source={chartingPage}
      style={containerStyle}
      testID="advanced-chart"
    />
  );
}
