import { setViewTypeCSR, setViewTypeOTF } from '@/features/analytics/actions';
import {
  getCrudeSupplyRiskDefaultFiltersByType,
  getTradeFlowDefaultFiltersByType,
} from '@/features/analytics/rules/defaultFilters';
import {
  ANALYTICS_DATA_TYPES,
  CRUDE_SUPPLY_RISK_VIEWS,
  TRADE_FLOW_VIEWS,
} from '@/features/analytics/templateConstants';
import type { AnalyticsFacet, Template } from '@/features/analytics/types';

const { FlowVolume, CrudeSupplyRisk } = ANALYTICS_DATA_TYPES;

/** The views of a data type, the first of which it opens with. Other types chart chosen series. */
export function getViews(dataType: string): readonly { name: string }[] {
  if (dataType === FlowVolume) return TRADE_FLOW_VIEWS;
  return dataType === CrudeSupplyRisk ? CRUDE_SUPPLY_RISK_VIEWS : [];
}

export const hasViews = (dataType: string) => getViews(dataType).length > 0;

/** Stores the view, which also removes the loaded values. */
export const setView = (template: Template, name: string) =>
  template.dataType === FlowVolume
    ? setViewTypeOTF({ ...template, viewTypeOTF: { name } })
    : setViewTypeCSR({ ...template, viewTypeCSR: { name } });

/** The initial filters of a view. */
export const getViewFilters = (
  { sector, dataType }: Template,
  view: string,
  facets: readonly AnalyticsFacet[],
) =>
  dataType === FlowVolume
    ? getTradeFlowDefaultFiltersByType(sector, dataType, view, facets)
    : getCrudeSupplyRiskDefaultFiltersByType(dataType, view, facets);
