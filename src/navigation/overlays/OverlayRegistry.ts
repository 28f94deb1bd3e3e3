import { InputDialog } from '@/components/dialogs/InputDialog';
import { PreviewCardDialog } from '@/components/dialogs/PreviewCardDialog';
import { GridInfoSheet } from '@/components/grid/GridInfoSheet';
import { ContextMenu } from '@/components/menus/ContextMenu';
import { ContextMenuScreenCompSheet } from '@/components/menus/ContextMenuScreenCompSheet';
import { AdvancedChartFxUomPopup } from '@/features/advancedCharts/sheets/AdvancedChartFxUomPopup';
import { AdvChartSearchSheet } from '@/features/advancedCharts/sheets/search/AdvChartSearchSheet';
import { AlertFilterSheet } from '@/features/alertEditor/sheets/AlertFilterSheet';
import { LanguageSelectorSheet } from '@/features/alertEditor/sheets/LanguageSelectorSheet';
import { ManageAlertSheet } from '@/features/alertEditor/sheets/ManageAlertSheet';
import { PriceForcastOptionsFilterSheet } from '@/features/analyticsTemplates/conversion/sheets/PriceForcastOptionsFilterSheet';
import { AnalyticTemplateDetailsList } from '@/features/analyticsTemplates/details/sheets/AnalyticTemplateDetailsList';
import { AnalyticsFilter } from '@/features/analyticsTemplates/filters/sheets/AnalyticsFilter';
import { WorkspaceConversionOptionsFilter } from '@/features/analyticsWidgets/sheets/WorkspaceConversionOptionsFilter';
import { NewsDetailsOverlay } from '@/features/articleSheet/sheets/NewsDetailsSheet';
import { AddToBookmarkSheet } from '@/features/bookmarks/sheets/AddToBookmarkSheet';
import { CalculationSheet } from '@/features/calculations/sheets/CalculationSheet';
import { SaveCalculationsSheet } from '@/features/calculations/sheets/SaveCalculationsSheet';
import { ChatFeedbackSheet } from '@/features/chat/sheets/ChatFeedbackSheet';
import { ChatMethodologySheet } from '@/features/chat/sheets/ChatMethodologySheet';
import { VaveZESheet } from '@/features/chat/sheets/VaveZESheet';
import { DebugMenuSheet } from '@/features/debugMenu/sheets/DebugMenuSheet';
import { DocumentViewer } from '@/features/documents/components/DocumentViewer';
import { ForwardCurveCalendarSheet } from '@/features/forwardCurves/sheets/ForwardCurveCalendarSheet';
import { BaseMapSheet } from '@/features/maps/sheets/BaseMapSheet';
import { MapLayerSheet } from '@/features/maps/sheets/MapLayerSheet';
import { MapLegendsSheet } from '@/features/maps/sheets/MapLegendsSheet';
import { MapSearchSheet } from '@/features/maps/sheets/MapSearchSheet';
import { MOCDetailsSheet } from '@/features/moc/sheets/MOCDetailsSheet';
import { MOCFilterSheet } from '@/features/moc/sheets/MOCFilterSheet';
import { MOCOptionsSheet } from '@/features/moc/sheets/MOCOptionsSheet';
import { CommonFilterOverlay } from '@/features/news/sheets/CommonFilterOverlay';
import { EnhancedSearchInfoPopup } from '@/features/searchArea/sheets/EnhancedSearchInfoPopup';
import { SaveSearchDialog } from '@/features/searchArea/sheets/SaveSearchDialog';
import { StructuredHeardsFilterSheet } from '@/features/structuredHeards/sheets/StructuredHeardsFilterSheet';
import { UpstreamDetailsList } from '@/features/upstreamData/sheets/UpstreamDetailsList';
import { UpstreamQueryFilterSheet } from '@/features/upstreamData/sheets/UpstreamQueryFilterSheet';
import { AddToWatchlistSheet } from '@/features/watchlistArea/sheets/AddToWatchlistSheet';
import { CreateWatchlistSheet } from '@/features/watchlistArea/sheets/CreateWatchlistSheet';
import { SearchSymbolSheet } from '@/features/watchlistArea/sheets/SearchSymbolSheet';
import { WatchListOptionsSheet } from '@/features/watchlistArea/sheets/WatchListOptionsSheet';
import { WatchlistSheet } from '@/features/watchlistArea/sheets/WatchlistSheet';
import { WebSheet } from '@/features/web/sheets/WebSheet';
import { WorkspaceFilter } from '@/features/workspace/filters/sheets/WorkspaceFilter';
import { ButtonDialog } from '@/features/workspaceArea/sheets/ButtonDialog';
import { SymbolSnapshotSpecificOptions } from '@/features/workspaceArea/sheets/SymbolSnapshotSpecificOptions';
import { WidgetContextMenuSheet } from '@/features/workspaceArea/sheets/WidgetContextMenuSheet';
import { WorkspaceAddWidgetSheet } from '@/features/workspaceArea/sheets/WorkspaceAddWidgetSheet';
import { WorkspaceManageMenuSheet } from '@/features/workspaceArea/sheets/WorkspaceManageMenuSheet';
import { WorkspaceOpenMenuSheet } from '@/features/workspaceArea/sheets/WorkspaceOpenMenuSheet';
import { Overlays } from '@/hub/names';

import { CustomizeNavigation } from '../customization/CustomizeNavigation';
import { type OverlayTable, signInOverlays } from './signInOverlays';

/** All overlays by id. Like screens, their modules are evaluated when they are first shown. */
export const OverlayRegistry: OverlayTable = {
  ...signInOverlays,
  [Overlays.AddToBookmark]: () => AddToBookmarkSheet,
  [Overlays.AddToWatchlist]: () => AddToWatchlistSheet,
  [Overlays.AlertFilter]: () => AlertFilterSheet,
  [Overlays.AnalyticsFilter]: () => AnalyticsFilter,
  [Overlays.AnalyticTemplateDetails]: () => AnalyticTemplateDetailsList,
  [Overlays.PriceForcastOptionsFilter]: () => PriceForcastOptionsFilterSheet,
  [Overlays.LanguageSelector]: () => LanguageSelectorSheet,
  [Overlays.ManageAlert]: () => ManageAlertSheet,
  [Overlays.AdvancedChartFxUomPopup]: () => AdvancedChartFxUomPopup,
  [Overlays.AdvChartSearch]: () => AdvChartSearchSheet,
  [Overlays.SaveCalculations]: () => SaveCalculationsSheet,
  [Overlays.CalculationSheet]: () => CalculationSheet,
  [Overlays.ForwardCurveCalendarSheet]: () => ForwardCurveCalendarSheet,
  [Overlays.CommonFilter]: () => CommonFilterOverlay,
  [Overlays.ContextMenu]: () => ContextMenu,
  [Overlays.ContextMenuScreenCompSheet]: () => ContextMenuScreenCompSheet,
  [Overlays.CreateWatchlist]: () => CreateWatchlistSheet,
  [Overlays.SearchSymbol]: () => SearchSymbolSheet,
  [Overlays.DocumentViewer]: () => DocumentViewer,
  [Overlays.EnhancedSearchInfoPopup]: () => EnhancedSearchInfoPopup,
  [Overlays.SaveSearchDialog]: () => SaveSearchDialog,
  [Overlays.StructuredHeardsFilter]: () => StructuredHeardsFilterSheet,
  [Overlays.UpstreamDetails]: () => UpstreamDetailsList,
  [Overlays.UpstreamQueryFilter]: () => UpstreamQueryFilterSheet,
  [Overlays.WorkspaceConversionOptionsFilter]: () => WorkspaceConversionOptionsFilter,
  [Overlays.WorkspaceFilter]: () => WorkspaceFilter,
  [Overlays.WatchListOptions]: () => WatchListOptionsSheet,
  [Overlays.WatchlistSheet]: () => WatchlistSheet,
  [Overlays.ButtonDialog]: () => ButtonDialog,
  [Overlays.WorkspaceAddMenu]: () => WorkspaceAddWidgetSheet,
  [Overlays.WorkspaceManageMenu]: () => WorkspaceManageMenuSheet,
  [Overlays.WorkspaceOpenMenu]: () => WorkspaceOpenMenuSheet,
  [Overlays.WorkspaceContextMenu]: () => WidgetContextMenuSheet,
  [Overlays.WorkspaceSymbolSnapshotOptions]: () => SymbolSnapshotSpecificOptions,
  [Overlays.EnvSwitch]: () => DebugMenuSheet,
  [Overlays.ChatFeedback]: () => ChatFeedbackSheet,
  [Overlays.ChatMethodologySheet]: () => ChatMethodologySheet,
  [Overlays.VaveZESheet]: () => VaveZESheet,
  [Overlays.WebSheet]: () => WebSheet,
  [Overlays.GridInfo]: () => GridInfoSheet,
  [Overlays.CustomizeNavigation]: () => CustomizeNavigation,
  [Overlays.InputDialog]: () => InputDialog,
  [Overlays.MOCDetails]: () => MOCDetailsSheet,
  [Overlays.MOCFilter]: () => MOCFilterSheet,
  [Overlays.MOCOptions]: () => MOCOptionsSheet,
  [Overlays.BaseMap]: () => BaseMapSheet,
  [Overlays.MapLayerSheet]: () => MapLayerSheet,
  [Overlays.MapLegends]: () => MapLegendsSheet,
  [Overlays.MapSearchSheet]: () => MapSearchSheet,
  [Overlays.NewsDetails]: () => NewsDetailsOverlay,
  [Overlays.PreviewCardDialog]: () => PreviewCardDialog,
};
