import { markets } from './markets/markets';
import type { Entry } from './search/entry';
import { toSearchText } from './search/query';

/** A series of the analysts: one measure of one market in one part of the world. */
export type TimeSeries = Entry & {
  item: {
    key: string;
    description: string;
    shortDescription: string;
    mediumDescription: string;
    dataType: string;
    sector: string[];
    geography: string[];
    uom: string;
  };
};

const measures = [
  { name: 'production', provider: 'Supply and Demand' },
  { name: 'demand', provider: 'Supply and Demand' },
  { name: 'imports', provider: 'Trade Flows' },
  { name: 'exports', provider: 'Trade Flows' },
];

/** The fields by which series can be summed up. */
const aggregations = ['Measure'];

const regions = ['Europe', 'United States', 'China', 'Middle East'];

const units: Record<string, string> = {
  'Crude Oil': 'kb/d',
  'Refined Products': 'kb/d',
  'European Gas': 'mcm/d',
  'European Power': 'GWh',
};

export const timeSeries: readonly TimeSeries[] = markets.flatMap(
  ({ sector, commodity, serviceLine }) =>
    regions
      .filter((region) => !sector.startsWith('European') || region === 'Europe')
      .flatMap((region, place) =>
        measures.map(({ name, provider }, index) => {
          const uom = units[sector] ?? 'kt';
          const shortDescription = `${commodity} ${name}`;
          const mediumDescription = `${region} ${shortDescription}, monthly`;
          const key = `TS${serviceLine}${place + 1}${index + 1}`;
          const fields = new Map(
            Object.entries({ sector, provider, geography: region, uom, commodity, measure: name }),
          );
          return {
            time: 0,
            text: toSearchText(`${key} ${mediumDescription} ${sector} ${provider}`),
            values: (field: string) =>
              field === 'Aggregation'
                ? aggregations
                : [fields.get(field.toLowerCase()) ?? []].flat(),
            item: {
              key,
              description: `${mediumDescription}, in ${uom}`,
              shortDescription,
              mediumDescription,
              dataType: provider,
              sector: [sector],
              geography: [region],
              uom,
            },
          };
        }),
      ),
);
