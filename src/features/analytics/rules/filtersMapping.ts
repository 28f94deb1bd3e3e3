import { isSameName } from '@/utils/compare';

import { ANALYTICS_DATA_TYPES as TYPES, FILTER_VARIABLES } from '../templateConstants';
import type { AnalyticsFacet, FilterValue } from '../types';

type FilterRules = {
  dataType: string;
  /** Fields that are written exactly so in a query; all others are in lower case. */
  customFilters: readonly string[];
  /** Never conditions of a query: most of them are members of the request. */
  excludeNames: readonly string[];
  /** The choice after "Reset All", which also replaces a saved choice that is empty. */
  defaultFilters?: Readonly<Record<string, FilterValue>>;
};

const priceForecast = {
  customFilters: ['groupname', 'currency', 'commodity'],
  excludeNames: ['period'],
};

const reserves = ['supplyTypeName', 'supplySubTypeName', 'reserveTypeName', 'reserveLocationName'];
const producers = {
  geography: ['Middle East', 'United States'],
  supplyTypeName: ['Crude', 'Condensate'],
};

const analyticsFiltersMappingData: readonly FilterRules[] = [
  { dataType: TYPES.PRICE_FORECAST_ALTVIEW, ...priceForecast },
  { dataType: TYPES.PRICE_FORECAST, ...priceForecast },
  {
    dataType: TYPES.DEMAND,
    customFilters: ['productname'],
    excludeNames: ['period', 'pointintime'],
    defaultFilters: {
      geography: ['Eastern Asia', 'Southern Asia'],
      productname: ['Gasoil/Diesel', 'Jet Fuel Kerosene', 'Motor Gasoline: Fin. And Blen. Comp.'],
    },
  },
  {
    dataType: TYPES.SUPPLY,
    customFilters: ['productionTypeName', ...reserves],
    excludeNames: ['period', 'pointintime'],
    defaultFilters: {
      ...producers,
      productionTypeName: FILTER_VARIABLES.PRODUCTION,
    },
  },
  {
    dataType: TYPES.PRODUCTION_COSTS,
    customFilters: [
      'referenceYear',
      'costOfSuppliesTypeName',
      ...reserves,
      'productionElementName',
    ],
    excludeNames: ['period', 'referenceyear'],
    defaultFilters: producers,
  },
  {
    dataType: TYPES.PRODUCTION_OWNERSHIP,
    customFilters: ['companyName', 'companyTypeName', 'ownershipTypeName', ...reserves],
    excludeNames: ['period'],
    defaultFilters: producers,
  },
  {
    dataType: TYPES.ELECTRICITY_DEMAND,
    customFilters: ['Load'],
    excludeNames: ['period', 'frequency', 'pointintime', 'load'],
    defaultFilters: { Load: 'off_peak' },
  },
  {
    dataType: TYPES.Doe,
    customFilters: ['Commodity'],
    excludeNames: ['period'],
    defaultFilters: { Geography: ['United States'] },
  },
  {
    dataType: TYPES.CrudeSupplyRisk,
    customFilters: ['Region', 'Country', 'Factor'],
    excludeNames: ['period', 'frequency', 'pointintime', 'geography', 'uom', 'time period'],
  },
  {
    dataType: TYPES.FlowVolume,
    customFilters: ['productname', 'flowname'],
    excludeNames: ['period', 'pointintime'],
  },
];

const findRules = (dataType: string) =>
  analyticsFiltersMappingData.find((rules) => isSameName(rules.dataType, dataType));

/** How a filter is written as a field of a query. */
export const filterNameMapping = (name: string, dataType: string) =>
  findRules(dataType)?.customFilters.find((field) => isSameName(field, name)) ?? name.toLowerCase();

/** Whether a filter is a condition of the query. Data types without rules have no conditions. */
export const entersQuery = (name: string, dataType: string) =>
  findRules(dataType)?.excludeNames.includes(name.toLowerCase()) === false;

/** The preset of a filter as far as the market offers its values; nothing if it has none of them. */
export function setDefaultValuesForAnalytics(
  dataType: string,
  { Name, Values }: AnalyticsFacet,
): FilterValue | undefined {
  const presets = Object.entries(findRules(dataType)?.defaultFilters ?? {});
  const preset = presets.find(([own]) => isSameName(own, Name))?.[1] ?? [];
  const offered = Values.map(({ Value }) => Value).filter((value) =>
    [preset].flat().includes(value),
  );
  return typeof preset === 'string' ? offered[0] : offered.length > 0 ? offered : undefined;
}
