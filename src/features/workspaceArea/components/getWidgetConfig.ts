import { AdvChartingTopMenu } from '@/features/advancedCharts/widgets/AdvChartingTopMenu';
import { AdvChartingWidget } from '@/features/advancedCharts/widgets/AdvChartingWidget';
import { AnalyticsChartWidget } from '@/features/analyticsWidgets/widgets/AnalyticsChartWidget';
import { AnalyticsDataWidget } from '@/features/analyticsWidgets/widgets/AnalyticsDataWidget';
import { AnalyticsDataWidgetNavigation } from '@/features/analyticsWidgets/widgets/AnalyticsDataWidgetNavigation';
import { HeardsMiniWidget } from '@/features/heards/widgets/HeardsMiniWidget';
import { HeardsWidget } from '@/features/heards/widgets/HeardsWidget';
import { GeoMapsWidget } from '@/features/maps/widgets/GeoMapsWidget';
import {
  MOCMarketActivity,
  MOCMarketActivityMiniwidget,
} from '@/features/moc/widgets/activityWidgets';
import {
  MOCPositionMiniWidget,
  MOCPositionWidget,
  MOCPriceMiniWidget,
  MOCPriceWidget,
} from '@/features/moc/widgets/chartWidgets';
import { WrittenContentMiniWidget } from '@/features/news/writtenContent/widgets/WrittenContentMiniWidget';
import { WrittenContentWidget } from '@/features/news/writtenContent/widgets/WrittenContentWidget';
import { SnapshotTopMenu } from '@/features/priceProfiles/widgets/SnapshotTopMenu';
import {
  SymbolSnapshotMiniWidget,
  SymbolSnapshotWidget,
} from '@/features/priceProfiles/widgets/SymbolSnapshotWidget';
import { ReportsMiniWidget } from '@/features/reports/widgets/ReportsMiniWidget';
import { ReportsWidgetNavigator } from '@/features/reports/widgets/ReportsWidgetNavigator';
import { StructuredHeardsWidget } from '@/features/structuredHeards/widgets/StructuredHeardsWidget';
import { StructuredMiniHeards } from '@/features/structuredHeards/widgets/StructuredMiniHeards';
import { WatchlistTopMenu } from '@/features/watchlistArea/widgets/WatchlistTopMenu';
import {
  WatchlistMiniWidget,
  WatchlistWidget,
} from '@/features/watchlistArea/widgets/WatchlistWidget';
import type { WidgetKeys } from '@/features/workspace/widgetKinds';
import type { WidgetConfig } from '@/features/workspace/widgetProps';
import { getOwn } from '@/utils/getOwn';

import { AdvChartSpecificContextArea } from '../menus/AdvChartSpecificContextArea';
import { AnalyticsDataContextArea } from '../menus/AnalyticsDataContextArea';
import { MapSpecificContextArea } from '../menus/MapSpecificContextArea';
import { SymbolSnapshotSpecificContextArea } from '../menus/SymbolSnapshotSpecificContextArea';
import { WatchlistSpecificContextOptions } from '../menus/WatchlistSpecificContextOptions';

/**
 * The components of each kind of widget. A kind's imports are only evaluated when it is first
 * shown.
 */
const widgets: Record<WidgetKeys, () => Partial<WidgetConfig>> = {
  list: () => ({
    component: WatchlistWidget,
    miniComponent: WatchlistMiniWidget,
    topMenuComponent: WatchlistTopMenu,
    topMenuCount: 3,
    contextMenuComponent: WatchlistSpecificContextOptions,
  }),

  snapshot: () => ({
    component: SymbolSnapshotWidget,
    miniComponent: SymbolSnapshotMiniWidget,
    topMenuComponent: SnapshotTopMenu,
    topMenuCount: 1,
    contextMenuComponent: SymbolSnapshotSpecificContextArea,
  }),

  advancedCharting: () => ({
    component: AdvChartingWidget,
    miniComponent: AdvChartingWidget,
    topMenuComponent: AdvChartingTopMenu,
    topMenuCount: 2,
    contextMenuComponent: AdvChartSpecificContextArea,
  }),

  writtenContent: () => ({
    component: WrittenContentWidget,
    miniComponent: WrittenContentMiniWidget,
  }),

  mktActHeards: () => ({
    component: HeardsWidget,
    miniComponent: HeardsMiniWidget,
  }),

  mktActStructuredHeards: () => ({
    component: StructuredHeardsWidget,
    miniComponent: StructuredMiniHeards,
  }),

  mocpositionchart: () => ({
    component: MOCPositionWidget,
    miniComponent: MOCPositionMiniWidget,
  }),

  mocpricecovergencechart: () => ({
    component: MOCPriceWidget,
    miniComponent: MOCPriceMiniWidget,
  }),

  mocmarketactivitybot: () => ({
    component: MOCMarketActivity,
    miniComponent: MOCMarketActivityMiniwidget,
  }),

  reports: () => ({
    component: ReportsWidgetNavigator,
    miniComponent: ReportsMiniWidget,
  }),

  analyticsData: () => ({
    component: AnalyticsDataWidgetNavigation,
    miniComponent: AnalyticsDataWidget,
    contextMenuComponent: AnalyticsDataContextArea,
  }),

  analyticsChart: () => ({
    component: AnalyticsChartWidget,
    miniComponent: AnalyticsChartWidget,
    contextMenuComponent: AnalyticsDataContextArea,
  }),

  geoSpatial: () => ({
    component: GeoMapsWidget,
    miniComponent: GeoMapsWidget,
    contextMenuComponent: MapSpecificContextArea,
  }),
};

/** Empty for a kind that the app does not know. */
export const getWidgetConfig = (kind: string): Partial<WidgetConfig> =>
  getOwn(widgets, kind)?.() ?? {};
