import { all, call, put, select } from 'typed-redux-saga';

import { toCodesQuery } from '@/features/watchlists/rows/helpers';
import { priceApi } from '@/records/prices/service';
import { hasValue } from '@/records/prices/values';
import { searchApi } from '@/records/search/service';
import type { Read } from '@/services/createLoads';
import { readQuietly } from '@/store/catchUp';

import * as actions from './actions';
import { postProcessGridDataPriceAssessments } from './drivingSymbols';
import { alphabeticalSort, getId } from './helpers';
import { createTopicPageSelectors } from './selectors';
import { getUpdatedTradeFlowDate } from './tradeAndFlowDates';
import type { TopicPriceRow } from './types';

type GridSearch = { grid: string; metadata: string; serviceLine: string };

async function findPrices(codes: readonly string[], search?: GridSearch): Promise<TopicPriceRow[]> {
  if (codes.length === 0) return [];
  const { Items } = await searchApi.getSymbols({
    ...search,
    searchText: toCodesQuery(codes),
    page: 1,
    pageSize: codes.length + 1,
    appendAstericks: false,
  });
  return Items;
}

/** "NA" counts as a price, because it means that there is none for the day. */
const hasPrice = ({ Price }: TopicPriceRow) => hasValue(Price);

/** Always wanted, because a newer load of the same part cancels this one. */
const findQuietly = (...search: Parameters<typeof findPrices>) =>
  readQuietly(
    () => findPrices(...search),
    () => true,
  );

export function* fetchPricesWorker(
  read: Read,
  { serviceline, commodity, gridId, isQuiet }: actions.PricesRequest,
) {
  const request = { serviceline, commodity, gridId };
  const selectors = createTopicPageSelectors(getId(request), { gridId });
  const grid = yield* select(selectors.getGrid);
  if (!grid) return;

  try {
    const find = isQuiet ? findQuietly : findPrices;
    const found = yield* read(() =>
      find(grid.metadata, {
        grid: grid.name,
        metadata: grid.columns.map(({ column }) => column).join(','),
        serviceLine: serviceline,
      }),
    );
    if (!found) return;
    const dated = found.filter(
      ({ AssessmentDate, PublishedDate }) => AssessmentDate && PublishedDate,
    );
    const dates = yield* select(selectors.getTradeAndFlowDates);
    const rows = yield* read(() => postProcessGridDataPriceAssessments(grid.name, dated, dates));
    const symbolsData = alphabeticalSort(rows.filter(hasPrice));
    yield* put(actions.fetchPricesSuccess({ ...request, data: { symbolsData } }));
  } catch (error) {
    yield* put(actions.fetchPricesFail({ ...request, error }));
  }
}

export function* fetchKeyPricesWorker(
  read: Read,
  { serviceline, commodity, isQuiet }: actions.KeyPricesRequest,
) {
  const name = { serviceline, commodity };
  const page = yield* select(createTopicPageSelectors(getId(name)).getData);
  if (!page?.benchmarkSymbols.length) return;
  try {
    const find = isQuiet ? findQuietly : findPrices;
    const found = yield* read(() => find(page.benchmarkSymbols));
    if (!found) return;
    yield* put(actions.fetchKeyPricesSuccess({ ...name, data: found.filter(hasPrice) }));
  } catch (error) {
    yield* put(actions.fetchKeyPricesFail({ ...name, error }));
  }
}

export function* fetchTradeAndFlowDateWorker(id: string, symbols: readonly string[]) {
  try {
    const [trade, flow] = yield* all(
      symbols.map((code) => call(priceApi.getSymbol, { code, symbolMetadataFieldsAvail: true })),
    );
    const held = yield* select(createTopicPageSelectors(id).getTradeAndFlowDates);
    if (!trade || !held) return;
    const tradeAndFlowDates = getUpdatedTradeFlowDate(held.flowDateContext, trade, flow);
    yield* put(actions.fetchTradeAndFlowDateSuccess({ id, tradeAndFlowDates }));
  } catch {
    yield* put(actions.fetchTradeAndFlowDateFail({ id, error: true }));
  }
}
