import { buffers } from 'redux-saga';
import {
  actionChannel,
  call,
  flush,
  fork,
  join,
  put,
  race,
  select,
  take,
  takeEvery,
} from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { ContentType, LoadType } from '@/constants/contentEnums';
import { interactionsEnd } from '@/platform/device/appLife';
import { catchUpArticles, readArticles } from '@/records/articles/listReads';
import { watchLiveArticles } from '@/records/articles/liveArticles';
import { newsApi } from '@/records/articles/service';
import type { NewsFilters } from '@/records/articles/types';
import { priceApi } from '@/records/prices/service';
import {
  getLastDay,
  getSymbolHighcharts,
  type HistoryPoint,
  type SymbolHistory,
} from '@/records/prices/symbolHistory';
import { withNotice } from '@/services/http/withNotice';
import { watch } from '@/services/watch/watch';
import { appLeaving } from '@/store/appLeaving';
import { readQuietly } from '@/store/catchUp';
import { createAnswerOrder } from '@/store/createAnswerOrder';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { shareAnswer } from '@/store/shareAnswer';
import { getUserFlags } from '@/store/user/selectors';
import { readDay } from '@/utils/readDate';

import {
  type ArticleListName,
  articleLists,
  dropHistories,
  fetchChart,
  fetchChartFail,
  fetchChartSuccess,
  fetchPreviewChart,
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
  renewChart,
  renewPriceProfile,
  renewPriceProfileSuccess,
  renewRationale,
} from './actions';
import {
  createPriceProfileSelectors,
  forgetSelectors,
  getOldHistories,
  type PriceProfilesRoot,
} from './selectors';
import { getShownHistories } from './shownHistories';
import { isSymbolCode } from './slice';

/** By kind and symbol, since loads of different symbols do not affect each other. */
const beginLoad = createNewestCheck();

/** Of prices, which are also read again while a profile loads. */
const beginRead = createAnswerOrder();

async function readPrice<Rationale>(id: string, rationale: Promise<Rationale> | null) {
  const isNewer = beginRead();
  const [symbolMetadata, symbolRationale] = await Promise.all([
    priceApi.getSymbol({ code: id, symbolMetadataFieldsAvail: true }),
    rationale,
  ]);
  return { symbolMetadata, symbolRationale, isOvertaken: !isNewer(symbolMetadata.Symbol) };
}

function* loadLists(id: string, loadType: LoadType) {
  for (const { fetch } of Object.values(articleLists)) yield* put(fetch({ id, loadType }));
}

export function* fetchPriceProfileWorker({ payload }: ReturnType<typeof fetchPriceProfile>) {
  const { id, loadType, gridId, location, locationName, articlesFirst } = payload;
  if (!isSymbolCode(id)) return;
  const isNewest = beginLoad(`profile ${id}`);
  try {
    const { hasNews } = yield* select(getUserFlags);
    const hasLists =
      hasNews && !payload.preview && !payload.fromWorkspace && !payload.fromContracts;
    if (hasLists && articlesFirst) yield* call(loadLists, id, loadType);
    const read = () => readPrice(id, hasNews ? priceApi.getSymbolRationale(id) : null);
    // A widget in full needs nothing newer than its card, which may be loading.
    const price = yield* call(() =>
      payload.fromWorkspace ? shareAnswer(['widget', id], read) : read(),
    );
    yield* put(fetchPriceProfileSuccess({ id, ...price, gridId, location, locationName }));
    if (payload.fromContracts) return;

    // The price is drawn first: what else there is must not hold it up.
    yield* call(interactionsEnd);
    const held = yield* select(createPriceProfileSelectors(id).getItemById);
    const assessed = held.symbolMetadata?.AssessedDatetime ?? '';
    const history = { fromPriceProfile: true, assessedDate: assessed };
    yield* put(payload.preview ? fetchPreviewChart(id) : fetchChart(id, history));
    if (hasLists && !articlesFirst) yield* call(loadLists, id, loadType);
  } catch (error) {
    // The newest load will report the result.
    if (!isNewest()) return;
    yield* put(fetchPriceProfileFail(id, payload.showError ? error : withNotice(error, false)));
    // What is shown in its place looks like the latest price.
    const { symbolMetadata } = yield* select(createPriceProfileSelectors(id).getItemById);
    if (symbolMetadata) yield* put(renewPriceProfile({ id }));
  } finally {
    yield* call(watch.reloadWidgets);
  }
}

/**
 * Reads what changes during the day, without a loader. A failure shows nothing, so that it is asked
 * for until it comes. A price does not wait for a rationale that cannot be read, which follows it.
 */
function* renewPriceProfileWorker(id: string, onAnswer: () => void) {
  const { hasNews } = yield* select(getUserFlags);
  const isWanted = beginLoad(`renewal ${id}`);
  const readRationale = () => priceApi.getSymbolRationale(id);
  const read = () =>
    readPrice(id, hasNews ? readRationale().catch(() => undefined) : null).catch((error) => {
      onAnswer();
      throw error;
    });

  const price = yield* call(() => readQuietly(read, isWanted));
  if (!price || price.isOvertaken) return;
  const { symbolMetadata, symbolRationale } = price;
  yield* put(renewPriceProfileSuccess({ id, symbolMetadata, symbolRationale }));
  yield* put(renewChart(id, symbolMetadata));
  // Not before the price is shown, which a newer renewal would drop.
  onAnswer();
  if (symbolRationale !== undefined) return;
  const late = yield* call(() => readQuietly(readRationale, isWanted));
  if (late !== undefined) yield* put(renewRationale({ id, symbolRationale: late }));
}

function* renewArticlesWorker({ payload }: ReturnType<typeof renewPriceProfile>) {
  const { hasNews } = yield* select(getUserFlags);
  if (hasNews && payload.withArticles) yield* call(loadLists, payload.id, LoadType.CatchUp);
}

/** One after the other, so that a slow connection gets each price as it is now and not all before. */
function* watchRenewals() {
  const wanted = yield* actionChannel(renewPriceProfile, buffers.expanding());
  for (;;) {
    const waiting = [yield* take(wanted), ...(yield* flush(wanted))];
    for (const id of new Set(waiting.map(({ payload }) => payload.id))) {
      // The next one waits for the answer, but if that is a failure, not for its repetitions.
      let goOn = () => {};
      const hasAnswer = new Promise<void>((resolve) => {
        goOn = resolve;
      });
      const renewal = yield* fork(renewPriceProfileWorker, id, goOn);
      yield* race([call(() => hasAnswer), join(renewal)]);
    }
  }
}

/** The last day that is asked of each history under way, by symbol. */
const askedDays = new Map<string, number>();

/** Prices of a later day, which came meanwhile. */
const laterPrices = new Map<string, ReturnType<typeof renewChart>>();

function* readHistory(
  request: Parameters<typeof getSymbolHighcharts>[0],
  { isTold = false, isQuiet = false },
) {
  const { code, assessedDate } = request;
  const isNewest = beginLoad(`chart ${code}`);
  askedDays.set(code, readDay(assessedDate));
  try {
    const response = yield* call(shareAnswer<SymbolHistory>, ['history', request], () =>
      getSymbolHighcharts(request),
    );
    if (isNewest()) yield* put(fetchChartSuccess({ code, response }));
  } catch (error) {
    correctedPrices.delete(code);
    if (!isQuiet && isNewest())
      yield* put(fetchChartFail(code, isTold ? withNotice(error, false) : error));
  } finally {
    if (isNewest()) askedDays.delete(code);
  }
  if (!isNewest()) return;
  const later = laterPrices.get(code);
  laterPrices.delete(code);
  if (later) yield* put(later);
}

function* fetchChartWorker({ payload }: ReturnType<typeof fetchChart>) {
  const { symbol: code, isTold, ...range } = payload;
  yield* call(readHistory, { code, ...range }, { isTold });
}

/** What changes are rounded to. */
const ROUNDING = 0.0006;

/** The earlier prices for which histories were read again, which need not have them. */
const correctedPrices = new Map<string, number>();

function isCorrected(points: readonly HistoryPoint[], day: number, code: string, before?: number) {
  const known = points.findLast((point) => getLastDay([point]) < day)?.[1];
  if (before === undefined || known === undefined || Math.abs(before - known) < ROUNDING)
    return false;
  const isAsked = Math.abs(before - (correctedPrices.get(code) ?? Infinity)) < ROUNDING;
  correctedPrices.set(code, before);
  return !isAsked;
}

function* renewChartWorker(action: ReturnType<typeof renewChart>) {
  const { id: code, assessedDate, before } = action.payload;
  const day = readDay(assessedDate);
  const askedDay = askedDays.get(code);
  if (askedDay !== undefined) {
    // A history can also be asked for without naming a day.
    if (!(day <= askedDay)) laterPrices.set(code, action);
    return;
  }
  const { chart } = yield* select(createPriceProfileSelectors(code).getItemById);
  const points = chart.data?.[0]?.data;
  if (!points?.length) return;
  if (!(getLastDay(points) < day) && !isCorrected(points, day, code, before)) return;
  // If that fails, the next price reads it again.
  yield* call(readHistory, { code, fromPriceProfile: true, assessedDate }, { isQuiet: true });
}

/** The search for each list. Notes are searched in another way than articles. */
const searches: Record<ArticleListName, { contentType: string; subjectType?: string }> = {
  marketCommentary: { contentType: ContentType.MarketCommentary },
  portCommentary: { contentType: ContentType.PortCommentary },
  subscriberNotes: { contentType: ContentType.SubscriptionNotice, subjectType: '' },
};

const createFilters = (name: ArticleListName): NewsFilters => ({
  period: AppConstants.DEFAULT_NEWS_PERIOD,
  commodity: [],
  region: [],
  subject: [],
  contentType: [searches[name].contentType],
});

const searchArticles = (name: ArticleListName, id: string, page: number) =>
  newsApi.getAllNews({
    page,
    pageSize: AppConstants.DEFAULT_SEARCH_PAGE_SIZE,
    query: id,
    filters: createFilters(name),
    subjectType: searches[name].subjectType,
  });

function createListWorkers(name: ArticleListName) {
  const { fetch, success, fail, addMissed, live } = articleLists[name];

  function* fetchPage({ payload: { id, loadType } }: ReturnType<typeof fetch>) {
    const getList = (state: PriceProfilesRoot) =>
      createPriceProfileSelectors(id).getItemById(state)[name];
    if (loadType === LoadType.CatchUp) {
      yield* catchUpArticles({
        name: `${name} ${id}`,
        getList,
        readSearch: () => call(createFilters, name),
        ask: (_filters, page) => searchArticles(name, id, page),
        onRead: (missed) => addMissed({ id, missed }),
      });
      return;
    }
    const list = yield* select(getList);
    if (getPageToLoad(list, loadType) === undefined) return;
    const isNewest = beginLoad(`${name} ${id}`);
    try {
      const data = yield* call(() =>
        readArticles(list, loadType, (page) => searchArticles(name, id, page)),
      );
      if (isNewest()) yield* put(success({ id, data }));
    } catch (error) {
      if (isNewest()) yield* put(fail(id, error));
    }
  }

  return function* watchList() {
    yield* takeEvery(fetch, fetchPage);
    if (!live) return;

    yield* watchLiveArticles({
      notice: live.put,
      getList: ({ id }) => id,
      getStatus: (id) => (state: PriceProfilesRoot) =>
        createPriceProfileSelectors(id).getItemById(state)[name],
      readSearch: (id) => call(() => ({ filters: createFilters(name), query: id })),
      onFound: (id, items) => live.success({ id, items }),
      onMissed: (id) => fetch({ id, loadType: LoadType.CatchUp }),
    });
  };
}

const watchLists = (Object.keys(articleLists) as ArticleListName[]).map(createListWorkers);

/** Twelve years of one price take half a megabyte, and the app may stay open for days. */
function* dropOldHistories() {
  const shown = getShownHistories();
  const old = (yield* select(getOldHistories)).filter((id) => !shown.has(id));
  if (old.length === 0) return;
  yield* put(dropHistories(old));
  old.forEach(forgetSelectors);
}

export function* priceProfileSaga() {
  yield* takeEvery(appLeaving, dropOldHistories);
  yield* takeEvery(fetchPriceProfile, fetchPriceProfileWorker);
  yield* takeEvery(fetchChart, fetchChartWorker);
  yield* takeEvery(renewChart, renewChartWorker);
  yield* takeEvery(renewPriceProfile, renewArticlesWorker);
  yield* fork(watchRenewals);
  for (const watchList of watchLists) yield* watchList();
}
