import { AppConstants } from '@/constants/appConstants';

import { getWidgetPlace, joinOrNA, NA, sendEvent } from './eventParts';

type Filtering = {
  interaction_type?: string;
  interaction_detail?: string;
  location?: string;
  location_name?: string;
};

/** A list has been filtered. */
export const trackAppFilterUsage = (info: Filtering) =>
  sendEvent(AppConstants.EVENT_FILTER, () => ({
    event: AppConstants.EVENT_FILTER,
    interaction_type: info.interaction_type || AppConstants.INTERATION_TYPE_CLICK,
    interaction_detail: info.interaction_detail || AppConstants.FILTER_ACTION_APPLY,
    location: info.location || AppConstants.LOCATION_FILTERS,
    location_name: info.location_name,
  }));

/** The prices of the market on close have been filtered. */
export const trackMocFilterUsage = (info: Filtering & { market?: string }) =>
  sendEvent(AppConstants.EVENT_FILTER, () => ({
    event: AppConstants.EVENT_FILTER,
    interaction_type: info.interaction_detail || AppConstants.FILTER_ACTION_APPLY,
    location: info.location || AppConstants.LOCATION_FILTERS,
    location_name: info.location_name,
    markets: info.market,
    widget_type: 'Market_Activity',
  }));

export const trackWidgetFilterUsage = (widgetMainTitle: string) =>
  sendEvent(AppConstants.EVENT_FILTER, () => ({
    interaction_type: AppConstants.FILTER_ACTION_APPLY,
    ...getWidgetPlace(widgetMainTitle),
  }));

export const trackSearchAnalyticsUsage = (searchText: string) =>
  sendEvent(AppConstants.TRACK_SEARCH_PHRASE, () => ({ phrase_key: searchText }));

type Facet = { values: readonly string[] };

/** Calculations have been searched or compared by the given sector and data type. */
export const trackCalculationAnalyticsUsage = (
  event: string,
  interactionType: string,
  [sector, dataType]: readonly Facet[],
  location: string,
) =>
  sendEvent(event, () => ({
    event,
    interaction_type: interactionType,
    location,
    sector: joinOrNA(sector?.values, ''),
    data_type: joinOrNA(dataType?.values, ''),
  }));

type Dataset = Readonly<Record<string, object | undefined>>;

/** The values chosen for one facet in any of the datasets, each once. */
function getChosen(datasets: readonly Dataset[], facet: string): string {
  const chosen = datasets.flatMap((dataset) => {
    const entry = dataset[facet];
    const value = entry && 'value' in entry && entry.value;
    return Array.isArray(value) ? value.map((item: { value: unknown }) => item.value) : [];
  });
  return [...new Set(chosen)].join(', ');
}

/** Datasets have been drawn in the chart of a workspace. */
export const trackChartingWidgetAnalyticsUsage = (
  interactionType: string,
  workspaceTabName: string,
  widgetTabName: string,
  datasets: readonly Dataset[],
) =>
  sendEvent(AppConstants.EVENT_ANALYTICS_DATASET, () => ({
    event: AppConstants.EVENT_ANALYTICS_DATASET,
    interaction_type: interactionType,
    location: 'Tavrin Connect : Workspace',
    location_name: 'analytics chart',
    workspace_type: 'Tavrin Connect Workspace',
    workspace_tab_name: workspaceTabName,
    widget_type: 'Analytics Chart/Fundamentals data',
    widget_tab_name: widgetTabName,
    description: '',
    sector: getChosen(datasets, 'Sector'),
    data_type: '',
    commodity: getChosen(datasets, 'Commodity'),
    currency: getChosen(datasets, 'Currency'),
    geography: getChosen(datasets, 'Geography'),
    provider: getChosen(datasets, 'Provider'),
    uom: getChosen(datasets, 'UOM'),
    group_name: getChosen(datasets, 'GroupName'),
    price_name: getChosen(datasets, 'PriceName'),
    data_view: '',
    period: getChosen(datasets, 'period'),
  }));

/** "minimize" or "maximize" of a workspace widget. */
export const trackMinMaxWidgetAnalyticsUsage = (
  interactionType: 'minimize' | 'maximize',
  locationName: string,
  widgetType: string,
) =>
  sendEvent(AppConstants.EVENT_MINMAX, () => ({
    event: AppConstants.EVENT_MINMAX,
    interaction_type: interactionType,
    location_name: locationName,
    widget_type: widgetType,
  }));

/** The user has switched a list between rows and cards. */
export const trackTabletViewAnalyticsUsage = (event: string, interactionType: string) =>
  sendEvent(event, () => ({
    event,
    interaction_type: interactionType,
    location_name: 'Tavrin Connect : News',
    widget_type: NA,
  }));
