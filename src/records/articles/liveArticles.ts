import type { ActionCreatorWithPreparedPayload, UnknownAction } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import { buffers, channel } from 'redux-saga';
import { call, delay, flush, fork, put, take, takeEvery } from 'typed-redux-saga';

import { isNewsItemData, type RealtimeNewsItem } from '@/services/realtime/realtimeItems';
import { callApart } from '@/store/callApart';

import { newsApi } from './service';
import type { NewsFilters, NewsSearchItem } from './types';

/** Leaves connections and time for what the reader asks for. */
const SEARCHES_AT_ONCE = 2;
/** Answers that arrive within this time are added to their list together. */
const GATHER_MS = 250;

type LiveLists<Notice, List> = {
  notice: Pick<ActionCreatorWithPreparedPayload<never, Notice>, 'match'>;
  /** The list for which the notice came. */
  getList: (notice: Notice) => List;
  /** The filters that an article must match now to get into the list. */
  readFilters: (list: List) => Generator<unknown, NewsFilters>;
  /** Receives the articles with the newest first. */
  onFound: (list: List, items: NewsSearchItem[]) => UnknownAction;
  onFailure: (list: List, error: unknown) => UnknownAction;
};

type Question<List> = { list: List; id: string; turn: number };
type Answer<List> = Question<List> & {
  filters: NewsFilters;
  item?: NewsSearchItem;
  error?: unknown;
};

/**
 * Brings the articles that live notices announce into their lists. A notice holds no more than an
 * id: a search tells whether the article belongs to the list.
 */
export function* watchLiveArticles<Notice extends { item: RealtimeNewsItem }, List>({
  notice,
  getList,
  readFilters,
  onFound,
  onFailure,
}: LiveLists<Notice, List>) {
  const questions = channel<Question<List>>(buffers.expanding());
  const answers = channel<Answer<List>>(buffers.expanding());
  let turns = 0;

  function* ask(question: Question<List>) {
    const filters = yield* readFilters(question.list);
    try {
      const query = `id: "${question.id}"`;
      const { Items } = yield* call(newsApi.getAllNews, { page: 1, query, filters });
      answers.put({ ...question, filters, item: Items[0] });
    } catch (error) {
      answers.put({ ...question, filters, error });
    }
  }

  function* search() {
    while (true) yield* callApart(ask, yield* take(questions));
  }

  function* deliver(list: List, own: Answer<List>[]) {
    const current = yield* readFilters(list);
    const items = own
      // The filters have changed, so the article may no longer belong to the list.
      .filter(({ filters }) => dequal(filters, current))
      .sort((one, other) => other.turn - one.turn)
      .flatMap(({ item }) => item ?? []);
    const failed = own.find(({ error }) => error);
    if (failed) yield* put(onFailure(list, failed.error));
    if (own.some(({ error }) => !error)) yield* put(onFound(list, items));
  }

  function* gather() {
    while (true) {
      const first = yield* take(answers);
      yield* delay(GATHER_MS);
      const gathered = [first, ...(yield* flush(answers))];
      for (const list of new Set(gathered.map((answer) => answer.list))) {
        yield* callApart(
          deliver,
          list,
          gathered.filter((answer) => answer.list === list),
        );
      }
    }
  }

  yield* fork(gather);
  for (let count = 0; count < SEARCHES_AT_ONCE; count += 1) yield* fork(search);
  yield* takeEvery(notice.match, ({ payload }: { type: string; payload: Notice }) => {
    if (!isNewsItemData(payload.item)) return;
    questions.put({ list: getList(payload), id: payload.item.id, turn: (turns += 1) });
  });
}
