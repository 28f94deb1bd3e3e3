import { isSameName } from '@/utils/compare';

import { formatAsOfDate } from '../rules/formats';
import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';
import type { AnalyticsSeries, Conversion, DataSeries } from '../types';

/** A line of a file above the values of its series. */
export type MetadataLine = {
  Title: string;
  read: (series: AnalyticsSeries, values: DataSeries, target?: Conversion) => string | undefined;
};

const line = (Title: string, read: MetadataLine['read']) => ({ Title, read });
const ofMetadata = (title: string, name: string) => line(title, ({ metadata }) => metadata[name]);

const underlying = ofMetadata('Underlying', 'priceSymbol');
const region = line('Region', ({ geography }) => geography[0]);
const currency = line('Currency', (series, _, target) => target?.currency || series.currency);
const uom = line('UOM', (series, _, target) => target?.uom || series.uom);

const forecastSectors = [
  'Agriculture',
  'Refined Products',
  'Americas Power',
  'LNG',
  'Crude',
  'Crude Oil',
  'Coal',
  'European Gas',
  'European Power',
  'Americas Gas',
  'Energy Transition',
  'Petrochemicals',
];

const filtersMappingdata = [
  {
    dataType: TYPES.PRICE_FORECAST,
    sector: forecastSectors,
    GridRowsConfig: [underlying, region, ofMetadata('Group', 'groupName'), currency, uom],
  },
  {
    dataType: TYPES.PRICE_FORECAST_ALTVIEW,
    sector: forecastSectors,
    GridRowsConfig: [
      uom,
      underlying,
      region,
      ofMetadata('Group Name', 'groupName'),
      currency,
      line('As Of', (_, { asOfDate }) => formatAsOfDate(asOfDate)),
      ofMetadata('View', 'view'),
    ],
  },
  {
    dataType: TYPES.ELECTRICITY_DEMAND,
    sector: ['European Power'],
    GridRowsConfig: [ofMetadata('Country', 'countryName')],
  },
];

/** A part of a sector's name is enough. */
export const getMetadataLines = (sector: string, dataType: string): MetadataLine[] =>
  filtersMappingdata.find(
    (page) =>
      isSameName(page.dataType, dataType) &&
      page.sector.join().toLowerCase().includes(sector.toLowerCase()),
  )?.GridRowsConfig ?? [];
