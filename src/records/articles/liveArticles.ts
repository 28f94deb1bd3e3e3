import type { ActionCreatorWithPreparedPayload, UnknownAction } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import { buffers, channel } from 'redux-saga';
import { call, delay, flush, fork, put, select, take, takeEvery } from 'typed-redux-saga';

import { isNewsItemData, type RealtimeNewsItem } from '@/services/realtime/realtimeItems';
import { callApart } from '@/store/callApart';
import { untilLoaded } from '@/store/catchUpList';
import { toQueryPart } from '@/utils/queryWords';

import type { NewsList } from './listSteps';
import { newsApi } from './service';
import type { NewsFilters, NewsSearchItem } from './types';

/** Leaves connections and time for what the reader asks for. */
const SEARCHES_AT_ONCE = 2;
/** Answers that arrive within this time are added to their list together. */
const GATHER_MS = 250;

type LiveLists<Root, Notice, List> = {
  notice: Pick<ActionCreatorWithPreparedPayload<never, Notice>, 'match'>;
  /** The list for which the notice came. */
  getList: (notice: Notice) => List;
  getStatus: (list: List) => (state: Root) => NewsList;
  /** The search that an article must match now to get into the list. */
  readSearch: (list: List) => Generator<unknown, LiveSearch>;
  /** Receives the articles with the newest first. */
  onFound: (list: List, items: NewsSearchItem[]) => UnknownAction;
  /**
   * Makes the list load missed articles, because one could not be looked up, or only for an earlier
   * search.
   */
  onMissed: (list: List) => UnknownAction;
};

/** The filters of a list, and the words that it searches for. */
export type LiveSearch = { filters: NewsFilters; query?: string };

type Question<List> = { list: List; id: string; turn: number };
type Answer<List> = Question<List> & {
  search: LiveSearch;
  item?: NewsSearchItem;
  hasFailed?: boolean;
};

/**
 * Brings the articles that live notices announce into their lists. A notice holds no more than an
 * id: a search tells whether the article belongs to the list.
 */
export function* watchLiveArticles<Root, Notice extends { item: RealtimeNewsItem }, List>({
  notice,
  getList,
  getStatus,
  readSearch,
  onFound,
  onMissed,
}: LiveLists<Root, Notice, List>) {
  const questions = channel<Question<List>>(buffers.expanding());
  const answers = channel<Answer<List>>(buffers.expanding());
  /** Articles that arrive together are grouped by their list, one record each. */
  const lists = new Map<string, List>();
  let turns = 0;

  function* ask(question: Question<List>) {
    const search = yield* readSearch(question.list);
    const { filters, query: words } = search;
    try {
      const isIt = `id: "${question.id}"`;
      const query = words ? `${toQueryPart(words)} AND ${isIt}` : isIt;
      const { Items } = yield* call(newsApi.getAllNews, { page: 1, query, filters });
      answers.put({ ...question, search, item: Items.find(({ Id }) => Id === question.id) });
    } catch {
      answers.put({ ...question, search, hasFailed: true });
    }
  }

  function* work() {
    while (true) yield* callApart(ask, yield* take(questions));
  }

  function* deliver(list: List, own: Answer<List>[]) {
    yield* untilLoaded(getStatus(list));
    const { data, error } = yield* select(getStatus(list));
    // With this article alone, the list would look whole. Its next load brings all.
    if (error && !data?.length) return;
    const current = yield* readSearch(list);
    // If the list asks for something else now, the article may no longer belong to it.
    const found = own.filter(({ search, hasFailed }) => !hasFailed && dequal(search, current));
    const items = found
      .sort((one, other) => other.turn - one.turn)
      .flatMap(({ item }) => item ?? []);
    if (found.length < own.length) yield* put(onMissed(list));
    if (found.length > 0) yield* put(onFound(list, items));
  }

  function* gather() {
    while (true) {
      const first = yield* take(answers);
      yield* delay(GATHER_MS);
      const gathered = [first, ...(yield* flush(answers))];
      for (const list of new Set(gathered.map((answer) => answer.list))) {
        yield* fork(
          deliver,
          list,
          gathered.filter((answer) => answer.list === list),
        );
      }
    }
  }

  yield* fork(gather);
  for (let count = 0; count < SEARCHES_AT_ONCE; count += 1) yield* fork(work);
  yield* takeEvery(notice.match, ({ payload }: { type: string; payload: Notice }) => {
    if (!isNewsItemData(payload.item)) return;
    const name = JSON.stringify(getList(payload));
    const list = lists.get(name) ?? getList(payload);
    lists.set(name, list);
    questions.put({ list, id: payload.item.id, turn: (turns += 1) });
  });
}
