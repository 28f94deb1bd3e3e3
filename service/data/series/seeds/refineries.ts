import { unusualNames } from '../../unusualNames';
import { longTerm, numbered } from '../timeSeries';

/** The region, thousands of barrels a day, and dollars a barrel of margin and of running costs. */
const plants: Record<string, [region: string, capacity: number, margin: number, cost: number]> = {
  'Sabine Point': ['North America', 610, 11.8, 5.1],
  'Calcasieu Bend': ['North America', 430, 10.2, 5.6],
  'Prairie Junction': ['North America', 250, 13.4, 6.2],
  'Maas Harbour': ['Europe', 400, 6.1, 6.9],
  Elbmarsch: ['Europe', 210, 4.3, 7.8],
  'Capo Levante': ['Europe', 300, 3.2, 7.3],
  'Ras Almina': ['Middle East', 820, 9.4, 3.4],
  'Red Sea Gate': ['Middle East', 400, 8.1, 3.9],
  'Kutch Coast': ['Asia Pacific', 1180, 10.9, 3.1],
  'Zhoushan Bay': ['Asia Pacific', 760, 7.2, 4.2],
  'Ulsan East': ['Asia Pacific', 640, 5.6, 4.6],
  'Straits Island': ['Asia Pacific', 290, 2.4, 5.3],
  [unusualNames.refinery]: ['Europe', 140, 3.8, 7.5],
};

export const refineries = numbered(
  'RFNY',
  Object.entries(plants).flatMap(([refinery, [region, capacity, margin, cost]]) =>
    [
      { metric: 'Capacity', level: capacity, uom: 'kb/d', swing: 0, noise: 0 },
      { metric: 'Net Margin', level: margin, uom: 'BBL', currency: 'USD', swing: 0.6 },
      { metric: 'Operating Cost', level: cost, uom: 'BBL', currency: 'USD', growth: 0.02 },
    ].map(({ metric, ...course }) => ({
      ...longTerm,
      ...course,
      name: `${refinery} ${metric.toLowerCase()}`,
      provider: 'Refinery Costs & Margin Analytics',
      sector: ['Fuels and Refining'],
      market: region,
      geography: [region],
      decimals: 2,
      facets: { refinery, metric },
    })),
  ),
);
