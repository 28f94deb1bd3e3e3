import { markets } from './markets/markets';
import { listUntidyPrices } from './prices/untidyPrices';

/** A named list of price symbols. */
export type Watchlist = {
  name: string;
  codes: string[];
};

/**
 * More prices than an answer has on a page, of all markets, days, currencies and units. Of the last
 * three, one is dated by its day of delivery, and two keep their histories to themselves.
 */
const sixtyPrices = [
  ...listUntidyPrices(),
  ...markets.flatMap(({ benchmarks }) => benchmarks),
  { symbol: 'IGBBL21' },
  { symbol: 'PCA510' },
  { symbol: 'LNG517' },
].map(({ symbol }) => symbol);

/** The lists of a user who follows oil and gas, and looks beyond them. */
export const createWatchlists = (): Watchlist[] => [
  { name: 'Crude morning', codes: ['PCA123', 'PCX001', 'PCA211', 'PCA248', 'PCA285'] },
  { name: 'Gas and power', codes: ['GEG137', 'GEG174', 'GEG211', 'EPW211', 'EPW248'] },
  { name: 'Refinery margins', codes: ['PCA123', 'PPE137', 'PPE174', 'PPE211', 'PPE285'] },
  { name: 'Freight', codes: ['SHP211', 'SHP248', 'SHP137'] },
  { name: 'The whole market', codes: sixtyPrices },
];

/** Lists that the service publishes for everybody. */
export const curatedWatchlists: readonly (Watchlist & { id: string })[] = [
  {
    id: 'curated-benchmarks',
    name: 'Global Benchmarks',
    codes: ['PCA123', 'PCX001', 'GEG137', 'LNG137', 'MTL137', 'STL174', 'AGR137', 'EPW248'],
  },
  { id: 'curated-lng', name: 'LNG Close', codes: ['LNG137', 'LNG174', 'LNG211', 'LNG248'] },
  {
    id: 'curated-metals',
    name: 'Metals at a Glance',
    codes: ['MTL137', 'MTL174', 'MTL211', 'MTL285', 'STL174', 'STL211', 'STL285'],
  },
];
