import { toCalendarDay } from '@/features/analytics/rules/formats';
import {
  describeFlows,
  getFlatPriceName,
  isPriceForecast,
  isSeries,
} from '@/features/analytics/rules/series';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { AnalyticsSeries, Conversion } from '@/features/analytics/types';
import { getOwn } from '@/utils/getOwn';

import { isNetImports, type TemplateRow } from './rows';

const {
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  DEMAND,
  SUPPLY,
  PRODUCTION_COSTS,
  PRODUCTION_OWNERSHIP,
  ELECTRICITY_DEMAND,
  Doe,
  FlowVolume,
} = ANALYTICS_DATA_TYPES;

type Field = string | undefined;

export const joinFields = (fields: readonly Field[]) => fields.filter(Boolean).join(', ');

/** The first line of a row, and the title of its details. */
export function getRowTitle(row: TemplateRow, dataType: string): string {
  if (isNetImports(row)) return toCalendarDay(row.date);
  const isForecast = isSeries(row) && isPriceForecast(dataType);
  return (isForecast ? row.metadata.priceName : getFlatPriceName(row, dataType)) ?? '';
}

/** The fields that tell a series from others with the same title; missing ones are left out. */
export function describeSeries(
  row: AnalyticsSeries,
  dataType: string,
  conversion?: Conversion,
): string {
  const {
    metadata: meta,
    geography: [geo],
  } = row;
  const price = [geo, conversion?.currency || row.currency, conversion?.uom || row.uom];
  const field = [meta.regionName, meta.countryName, meta.reserveLocationName];

  const fields: Record<string, Field[]> = {
    [PRICE_FORECAST]: price,
    [PRICE_FORECAST_ALTVIEW]: [...price, meta.view],
    [DEMAND]: [meta.regionName, meta.productName],
    [SUPPLY]: [
      ...field,
      meta.supplyTypeName,
      meta.supplySubTypeName,
      meta.productionElementName,
      meta.productionTypeName,
    ],
    [PRODUCTION_COSTS]: [...field, meta.productionElementName, meta.costOfSuppliesTypeName],
    [PRODUCTION_OWNERSHIP]: [...field, meta.productionElementName, meta.ownershipTypeName],
    [ELECTRICITY_DEMAND]: [meta.productName, meta.countryName, meta.load],
    [Doe]: [geo, [row.uom, meta.padd].filter(Boolean).join(',')],
    [FlowVolume]: [describeFlows([row])],
  };
  return joinFields(getOwn(fields, dataType) ?? ['-']);
}
