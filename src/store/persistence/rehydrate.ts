import type { REHYDRATE } from 'redux-persist';

import type { LastFetchDatesState } from '../lastFetchDates/lastFetchDatesState';

type Entries<Entry> = Record<string, Entry>;

/** The action that brings back what was stored, slice by slice; nothing at the first start. */
export type RehydrateAction = {
  type: typeof REHYDRATE;
  payload?: { lastFetchDates?: LastFetchDatesState; [slice: string]: unknown } | null;
};

type RestoreRule<Entry> = {
  state: Entries<Entry>;
  action: RehydrateAction;
  /** Which fetch dates decide. */
  cachedReducerKey: 'article' | 'priceProfile';
  /** The slice to restore. */
  targetReducerKey: string;
};

const getStored = <Entry>({ payload }: RehydrateAction, slice: string) =>
  (payload?.[slice] ?? {}) as Entries<Entry>;

const getKeptIds = ({ payload }: RehydrateAction, kind: RestoreRule<never>['cachedReducerKey']) =>
  Object.keys(payload?.lastFetchDates?.[kind] ?? {});

const pick = <Entry>(entries: Entries<Entry>, ids: readonly string[]): Entries<Entry> =>
  Object.fromEntries(ids.flatMap((id) => (id in entries ? [[id, entries[id] as Entry]] : [])));

/**
 * Restore rule of a slice that keeps items by id: those come back whose fetch dates were kept.
 * Always a new record, since the stored slice takes the place of a state that is left as it was.
 */
export function getRehydratedObject<Entry>(rule: RestoreRule<Entry>): Entries<Entry> {
  const ids = getKeptIds(rule.action, rule.cachedReducerKey);
  if (ids.length === 0) return { ...rule.state };
  return pick(getStored<Entry>(rule.action, rule.targetReducerKey), ids);
}

export const getRehydratedSymbols = <Entry>(state: Entries<Entry>, action: RehydrateAction) =>
  getRehydratedObject({
    state,
    action,
    cachedReducerKey: 'priceProfile',
    targetReducerKey: 'priceProfiles',
  });

export const getRehydratedImages = <Entry>(state: Entries<Entry>, action: RehydrateAction) =>
  getRehydratedObject({
    state,
    action,
    cachedReducerKey: 'article',
    targetReducerKey: 'newsDetailsImages',
  });

/**
 * The saved pictures that `getRehydratedImages` leaves behind; their files can go. Articles share
 * pictures: one that a kept article shows stays.
 */
export function getAbandonedImageIds(action: RehydrateAction): string[] {
  const kept = new Set(getKeptIds(action, 'article'));
  const articles = Object.entries(getStored<Entries<unknown>>(action, 'newsDetailsImages'));
  const listImages = (isKept: boolean) =>
    articles
      .filter(([articleId]) => kept.has(articleId) === isKept)
      .flatMap(([, images]) => Object.keys(images));
  const shown = new Set(listImages(true));
  return listImages(false).filter((imageId) => !shown.has(imageId));
}

/** The kept articles come back with the articles that they relate to. */
export function getRehydratedArticles<Entry extends { relatedArticles: readonly string[] }>(
  _state: Entries<Entry>,
  action: RehydrateAction,
): Entries<Entry> {
  const stored = getStored<Entry>(action, 'newsDetails');
  const ids = getKeptIds(action, 'article');
  return pick(
    stored,
    ids.flatMap((id) => [id, ...(stored[id]?.relatedArticles ?? [])]),
  );
}
