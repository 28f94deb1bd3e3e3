import type { Service } from '../../service';
import { timeSeries } from '../series/catalogue';
import type { User } from '../users';
import { calculate, type Formula, fromPrice, fromTimeSeries, type Series } from './series';

export type Calculation = Formula & {
  id: string;
  operandsType?: string;
  createdDate: string;
  updatedDate: string;
};

/** UTC, written without a zone. */
export const getNow = () => new Date().toISOString().slice(0, 19);

function createCalculations({ isRegular }: User): Calculation[] {
  if (!isRegular) return [];
  const dates = { createdDate: getNow(), updatedDate: getNow() };
  return [
    {
      id: 'calculation-1',
      shortKey: 'UC_1',
      name: 'Brent and Dubai basket',
      symbols: ['PCA123', 'PCX001'],
      type: 'Average',
      currency: 'USD',
      uom: 'BBL',
      shiftBy: '0',
      operandsType: 'Assessment',
      ...dates,
    },
    {
      id: 'calculation-2',
      shortKey: 'UC_2',
      name: 'Crude forecast in euros a tonne',
      symbols: ['FCST00001', 'FCST00003'],
      type: 'Average',
      currency: 'EUR',
      uom: 'MT',
      shiftBy: '0',
      operandsType: 'Analytics',
      ...dates,
    },
    {
      id: 'calculation-3',
      shortKey: 'UC_3',
      name: 'European crude supply',
      symbols: ['TSPGA11', 'TSPGA13'],
      type: 'Total',
      currency: 'N/A',
      uom: 'kb/d',
      shiftBy: '0',
      operandsType: 'Analytics',
      ...dates,
    },
  ];
}

/** Finds every series that a user can chart: prices, the analysts' series, and calculated ones. */
export function createChartDesk({ library, memory }: Service) {
  const calculations = memory.keep(() => new Map<string, Calculation[]>());
  /** Sums of the analysts' series. Each gets its key when it is first charted. */
  const aggregates = memory.keep((): Formula[] => []);

  function getCalculations(user: User) {
    const own = calculations.current.get(user.email) ?? createCalculations(user);
    calculations.current.set(user.email, own);
    return own;
  }

  function findPublished(key: string) {
    const price = library.priceDesk.find(key.split('_', 1)[0] ?? '');
    if (price) return fromPrice(price, () => library.priceDesk.getHistory(price));
    const series = timeSeries.find(({ item }) => item.key === key);
    return series && fromTimeSeries(series);
  }

  function find(user: User, key: string): Series | undefined {
    const formula = [...getCalculations(user), ...aggregates.current].find(
      ({ shortKey }) => shortKey === key,
    );
    return formula
      ? calculate(
          formula,
          formula.symbols.flatMap((one) => findPublished(one) ?? []),
        )
      : findPublished(key);
  }

  function addAggregate(name: string, symbols: string[]) {
    const shortKey = `AGGREGATE_${aggregates.current.length + 1}`;
    aggregates.current.push({
      shortKey,
      name,
      symbols,
      type: 'Total',
      currency: 'N/A',
      uom: 'N/A',
      shiftBy: '0',
    });
    return shortKey;
  }

  return { find, getCalculations, addAggregate };
}

export type ChartDesk = ReturnType<typeof createChartDesk>;
