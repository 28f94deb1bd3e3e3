import { configService } from '@/config/configService';
import { isMenuAvail } from '@/features/commodityMenu/menuVisibility';

import type { WidgetTypeMenuItem } from './types';

/**
 * Stored workspaces contain these texts, so the missing letter in the convergence chart has to
 * stay.
 */
export const WidgetKeys = {
  list: 'list',
  snapshot: 'snapshot',
  advancedCharting: 'advancedCharting',
  writtenContent: 'writtenContent',
  mktActHeards: 'mktActHeards',
  mocpositionchart: 'mocpositionchart',
  mocpricecovergencechart: 'mocpricecovergencechart',
  mocmarketactivitybot: 'mocmarketactivitybot',
  mktActStructuredHeards: 'mktActStructuredHeards',
  reports: 'reports',
  analyticsData: 'analyticsData',
  analyticsChart: 'analyticsChart',
  geoSpatial: 'geoSpatial',
} as const;
export type WidgetKeys = keyof typeof WidgetKeys;

export const isWidgetKind = (kind: string): kind is WidgetKeys => Object.hasOwn(WidgetKeys, kind);

/** The names of the kinds. What users see are the titles of the service's menu. */
export const definitionName: Readonly<Record<WidgetKeys, string>> = {
  list: 'Watchlists',
  snapshot: 'Symbol Snapshot',
  advancedCharting: 'Advanced Charting',
  writtenContent: 'Written Content',
  mktActHeards: 'Market Activity - Heards',
  mocpositionchart: 'MOC Position Chart',
  mocpricecovergencechart: 'MOC Price Convergence Chart',
  mocmarketactivitybot: 'MOC Market Activity BOTs',
  mktActStructuredHeards: 'Market Activity - Structured Heards',
  reports: 'All Reports',
  analyticsData: 'Fundamental Data',
  analyticsChart: 'Charting',
  geoSpatial: 'Geospatial Asset Map',
};

/** The codes of the kinds in the service's menu. */
export const widgetNameMapping: Readonly<Record<WidgetKeys, string>> = {
  list: 'dashboard__add_list_widget',
  snapshot: 'dashboard__add_symbol_snapshot_widget',
  advancedCharting: 'dashboard__add_advanced_charting_widget',
  writtenContent: 'dashboard__add_written_content_widget',
  mktActHeards: 'dashboard__add_market_activity_heards_widget',
  mocpositionchart: 'dashboard__add_moc_position_chart_widget',
  mocpricecovergencechart: 'dashboard__add_moc_price_convergence_chart_widget',
  mocmarketactivitybot: 'dashboard__add_moc_market_activity_bots_widget',
  mktActStructuredHeards: 'dashboard__add_market_activity_structured_heards_widget',
  reports: 'dashboard__add_reports_widget',
  analyticsData: 'dashboard__add_analytics_data_widget',
  analyticsChart: 'dashboard__add_analytics_chart_widget',
  geoSpatial: 'dashboard__add_geo_spatial_widget',
};

export const getDefinitionNameByCode = (code: string): WidgetKeys | undefined =>
  Object.values(WidgetKeys).find((kind) => widgetNameMapping[kind] === code);

/** Whether a kind is switched on. Containers of the others are hidden, but saved with the rest. */
export const getWorkspaceWidgetFFValue = (kind: string): boolean =>
  Boolean(configService.featureFlags.getValue(`fflag_tavrin_mobile_workspace_${kind}`));

/** The entries of the menu that the user may add. */
export const manageAuthorityAndVisibility = (items: readonly WidgetTypeMenuItem[]) =>
  items.filter(({ code, isAuthorized, visibilityFeatureFlag }) => {
    const kind = getDefinitionNameByCode(code);
    return (
      isAuthorized && isMenuAvail(visibilityFeatureFlag) && kind && getWorkspaceWidgetFFValue(kind)
    );
  });
