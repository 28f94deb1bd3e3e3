import { parseSeriesQuery } from './query';
import { balances } from './seeds/balances';
import { electricityDemand } from './seeds/electricityDemand';
import { oilDemand } from './seeds/oilDemand';
import { oilOutlooks } from './seeds/oilOutlooks';
import { oilSupply } from './seeds/oilSupply';
import { priceForecasts } from './seeds/priceForecasts';
import { refineries } from './seeds/refineries';
import { supplyRisks } from './seeds/supplyRisks';
import { tradeFlows } from './seeds/tradeFlows';
import { inventories } from './seeds/weeklyPetroleum';
import { createSeries, type TimeSeries } from './timeSeries';

export const timeSeries: readonly TimeSeries[] = [
  balances,
  priceForecasts,
  oilDemand,
  oilSupply,
  electricityDemand,
  inventories,
  tradeFlows,
  supplyRisks,
  refineries,
  oilOutlooks,
]
  .flat()
  .map(createSeries);

/** The series of a query such as `provider: "P" and sector: "S" and Geography IN ("A","B")`. */
export const findSeries = (query: string) => timeSeries.filter(parseSeriesQuery(query));
