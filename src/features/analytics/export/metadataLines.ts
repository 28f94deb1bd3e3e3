import { getOwn } from '@/utils/getOwn';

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

/** By data type; the files of others have columns for what describes a series. */
const metadataLines: Readonly<Record<string, readonly MetadataLine[]>> = {
  [TYPES.PRICE_FORECAST]: [underlying, region, ofMetadata('Group', 'groupName'), currency, uom],
  [TYPES.PRICE_FORECAST_ALTVIEW]: [
    uom,
    underlying,
    region,
    ofMetadata('Group Name', 'groupName'),
    currency,
    line('As Of', (_, { asOfDate }) => formatAsOfDate(asOfDate)),
    ofMetadata('View', 'view'),
  ],
  [TYPES.ELECTRICITY_DEMAND]: [
    ofMetadata('Country', 'countryName'),
    ofMetadata('Load', 'load'),
    uom,
  ],
};

export const getMetadataLines = (dataType: string) => getOwn(metadataLines, dataType) ?? [];
