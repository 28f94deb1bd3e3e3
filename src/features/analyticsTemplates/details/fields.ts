import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { AnalyticsSeries, Conversion } from '@/features/analytics/types';
import { t } from '@/i18n/t';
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
  const country: DetailField[] = [region(meta.regionName), ['Country', meta.countryName]];
  const state: DetailField[] = [...country, ['PADD', meta.paddName], ['State', meta.stateName]];
  const kind: DetailField[] = [
    ['Type', meta.supplyTypeName],
    ['Sub Type', meta.supplySubTypeName],
    ['Un/Conventional', meta.reserveTypeName],
    ['Terrain', meta.reserveLocationName],
  ];
  const element: DetailField = ['Supply Element', meta.productionElementName];
  const opec: DetailField = ['Member OPEC', meta.memberOpec];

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
      ['Country', geography.slice(1).join(', ')],
      ['Product Type', meta.productName],
    ],
    [SUPPLY]: [
      ...state,
      ...kind,
      ['Crude Grade', meta.gradeName],
      element,
      ['API', meta.api],
      ['Sulfur (%)', meta.sulfurPct],
      ['TAN', meta.tan],
      ['650 Plus (%)', meta.content650PlusPct],
      ['Crude Grade Element', meta.gradeElementName],
      opec,
    ],
    [PRODUCTION_COSTS]: [
      ...country,
      ...kind,
      ['Supply Cost Type', meta.costOfSuppliesTypeName],
      element,
      ['Supply Type Element', meta.costProductionElementName],
      opec,
    ],
    [PRODUCTION_OWNERSHIP]: [
      ...state,
      ...kind,
      element,
      ['Company Name', meta.companyName],
      ['Company Type', meta.companyTypeName],
      ['Ownership Type', meta.ownershipTypeName],
      opec,
    ],
    [ELECTRICITY_DEMAND]: [
      ['Flow Name', meta.flowName],
      ['Product Name', meta.productName],
      ['Country', meta.countryName],
    ],
    [Doe]: [region(geography[0]), uom, ['PADD', meta.padd]],
  };
  const fields = getOwn(byDataType, dataType);
  return fields ? [...fields, [t('analyticsTemplate.filter.pit.title'), asOfDate]] : [];
}
