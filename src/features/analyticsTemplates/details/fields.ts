import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { AnalyticsSeries, Conversion } from '@/features/analytics/types';
import { t, tName } from '@/i18n/t';
import { getOwn } from '@/utils/getOwn';

const {
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  DEMAND,
  SUPPLY,
  PRODUCTION_COSTS,
  PRODUCTION_OWNERSHIP,
  ELECTRICITY_DEMAND,
  Doe,
} = ANALYTICS_DATA_TYPES;

export type DetailField = [label: string, value: string | undefined];

const named = (name: string, value: string | undefined): DetailField => [tName(name), value];

/** The fields that describe a series of that data type, in display order. */
export function getDetailFields(
  row: AnalyticsSeries,
  dataType: string,
  asOfDate: string,
  conversion?: Conversion,
): DetailField[] {
  const { metadata: meta, geography } = row;
  const region = (value: string | undefined): DetailField => [
    t('analyticsTemplate.metaDataList.Region'),
    value,
  ];
  const uom: DetailField = [t('analyticsTemplate.metaDataList.UOM'), conversion?.uom || row.uom];
  const currency: DetailField = [
    t('analyticsTemplate.metaDataList.Currency'),
    conversion?.currency || row.currency,
  ];
  const underlying: DetailField[] = [
    [t('analyticsTemplate.metaDataList.Underlying'), meta.priceSymbol],
    region(geography.join(', ')),
  ];
  const country: DetailField[] = [region(meta.regionName), named('Country', meta.countryName)];
  const state: DetailField[] = [
    ...country,
    named('PADD', meta.paddName),
    named('State', meta.stateName),
  ];
  const kind: DetailField[] = [
    named('Type', meta.supplyTypeName),
    named('Sub Type', meta.supplySubTypeName),
    named('Un/Conventional', meta.reserveTypeName),
    named('Terrain', meta.reserveLocationName),
  ];
  const element: DetailField = named('Supply Element', meta.productionElementName);
  const opec: DetailField = named('Member OPEC', meta.memberOpec);

  const byDataType: Record<string, DetailField[]> = {
    [PRICE_FORECAST_ALTVIEW]: [
      uom,
      ...underlying,
      [t('analyticsTemplate.metaDataList.GroupName'), meta.groupName],
      currency,
      [t('analyticsTemplate.metaDataList.View'), meta.view],
    ],
    [PRICE_FORECAST]: [
      ...underlying,
      [t('analyticsTemplate.metaDataList.Group'), meta.groupName],
      currency,
      uom,
    ],
    [DEMAND]: [
      region(geography[0]),
      named('Country', geography.slice(1).join(', ')),
      named('Product Type', meta.productName),
      uom,
    ],
    [SUPPLY]: [
      ...state,
      [t('analyticsTemplate.filter.ProductionTypeName.title'), meta.productionTypeName],
      ...kind,
      named('Crude Grade', meta.gradeName),
      element,
      named('API', meta.api),
      named('Sulfur (%)', meta.sulfurPct),
      named('TAN', meta.tan),
      named('650 Plus (%)', meta.content650PlusPct),
      named('Crude Grade Element', meta.gradeElementName),
      opec,
      uom,
    ],
    [PRODUCTION_COSTS]: [
      ...country,
      ...kind,
      named('Supply Cost Type', meta.costOfSuppliesTypeName),
      element,
      named('Supply Type Element', meta.costProductionElementName),
      opec,
      currency,
      uom,
    ],
    [PRODUCTION_OWNERSHIP]: [
      ...state,
      ...kind,
      element,
      named('Company Name', meta.companyName),
      named('Company Type', meta.companyTypeName),
      named('Ownership Type', meta.ownershipTypeName),
      opec,
      uom,
    ],
    [ELECTRICITY_DEMAND]: [
      named('Flow Name', meta.flowName),
      named('Product Name', meta.productName),
      named('Country', meta.countryName),
      [t('analyticsTemplate.filter.Load.title'), meta.load],
      uom,
    ],
    [Doe]: [region(geography[0]), uom, named('PADD', meta.padd)],
  };
  const fields = getOwn(byDataType, dataType);
  return fields ? [...fields, [t('analyticsTemplate.filter.pit.title'), asOfDate]] : [];
}
