import { createRandom } from '../../random';
import { numbered, type Point } from '../timeSeries';

/** The region, the risk from 0 to 10, and the supply at risk in millions of barrels a day. */
const countries: Record<string, [region: string, danger: number, barrels: number]> = {
  'Saudi Arabia': ['Middle East', 3.1, 12],
  Iraq: ['Middle East', 6.4, 4.8],
  Iran: ['Middle East', 7.2, 3.8],
  'United Arab Emirates': ['Middle East', 1.9, 4.3],
  Kuwait: ['Middle East', 2.4, 2.9],
  Libya: ['Africa', 7.9, 1.2],
  Nigeria: ['Africa', 6.8, 1.5],
  Angola: ['Africa', 4.2, 1.1],
  Russia: ['Eurasia', 6.6, 9.8],
  Kazakhstan: ['Eurasia', 4, 1.8],
  Venezuela: ['Latin America', 7, 0.9],
  Brazil: ['Latin America', 2.6, 3.5],
};

const dangers = [
  'Export Risk',
  'Political Violence',
  'Geo Political Risk',
  'Ministerial Policy Volatility',
  'Facility And Personnel Violence',
  'Labor Unrest',
];

export const supplyRisks = numbered(
  'RISK',
  Object.entries(countries).flatMap(([country, [region, danger, barrels]]) => {
    const random = createRandom(`risk ${country}`);
    const scores = {
      // The countries' shares add up to the index.
      'Global Price Risk': (danger * barrels) / 4,
      'Crude Capacity': Math.min(barrels, 10),
      ...Object.fromEntries(dangers.map((name) => [name, danger * (0.6 + 0.55 * random.next())])),
      'Overall Country Price Risk': danger,
    };
    return Object.entries(scores).map(([factor, level]) => ({
      name: `${country} ${factor}`,
      dataType: 'Crude Supply Risk',
      provider: 'Global Price Risk',
      sector: ['Crude Oil'],
      market: `risk ${region}`,
      geography: [country],
      uom: 'Score',
      step: 'Weekly' as const,
      span: [-6 * 52, 0] as const,
      decimals: 2,
      level,
      swing: factor === 'Crude Capacity' ? 0.01 : 0.09,
      noise: 0.02,
      facets: { region, country, factor },
      adjust: ({ value }: Point) => Math.min(value, factor === 'Global Price Risk' ? 25 : 10),
    }));
  }),
);
