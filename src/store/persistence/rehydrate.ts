import type { REHYDRATE } from 'redux-persist';

import type { LastFetchDatesState } from '../lastFetchDates/lastFetchDatesState';
import type { SliceName } from '../slices';
import { fitToInitial } from './fitToInitial';

type Entries<Entry> = Record<string, Entry>;

/** Another version of the app may have stored them in any shape. */
export type StoredSlices = { [Name in SliceName]?: unknown };

/** The action that brings back what was stored, slice by slice; nothing at the first start. */
export type RehydrateAction = {
  type: typeof REHYDRATE;
  payload?: (StoredSlices & { lastFetchDates?: LastFetchDatesState }) | null;
};

type RestoreRule<Entry> = {
  state: Entries<Entry>;
  action: RehydrateAction;
  /** Which fetch dates decide. */
  cachedReducerKey: 'article' | 'priceProfile';
  /** The slice to restore. */
  targetReducerKey: SliceName;
  /** What an entry is before anything was loaded into it. */
  initialEntry: Entry;
};

const getStored = ({ payload }: RehydrateAction, slice: SliceName) =>
  (payload?.[slice] ?? {}) as Entries<unknown>;

const getKeptIds = ({ payload }: RehydrateAction, kind: RestoreRule<never>['cachedReducerKey']) =>
  Object.keys(payload?.lastFetchDates?.[kind] ?? {});

/** The entries with these ids, each made to fit the initial entry. */
const pick = <Entry>(
  entries: Entries<unknown>,
  ids: readonly string[],
  initialEntry: Entry,
): Entries<Entry> =>
  Object.fromEntries(
    ids
      .filter((id) => Object.hasOwn(entries, id))
      .map((id) => [id, fitToInitial(initialEntry, entries[id])]),
  );

/**
 * Restore rule of a slice that keeps items by id: those come back whose fetch dates were kept.
 * Always a new record, since the stored slice takes the place of a state that is left as it was.
 */
export function getRehydratedObject<Entry>(rule: RestoreRule<Entry>): Entries<Entry> {
  const ids = getKeptIds(rule.action, rule.cachedReducerKey);
  if (ids.length === 0) return { ...rule.state };
  return pick(getStored(rule.action, rule.targetReducerKey), ids, rule.initialEntry);
}

export const getRehydratedSymbols = <Entry>(
  state: Entries<Entry>,
  action: RehydrateAction,
  initialEntry: Entry,
) =>
  getRehydratedObject({
    state,
    action,
    cachedReducerKey: 'priceProfile',
    targetReducerKey: 'priceProfiles',
    initialEntry,
  });

export const getRehydratedImages = <Image>(
  state: Entries<Entries<Image>>,
  action: RehydrateAction,
) =>
  getRehydratedObject({
    state,
    action,
    cachedReducerKey: 'article',
    targetReducerKey: 'newsDetailsImages',
    initialEntry: {},
  });

/**
 * The ids of saved pictures that `getRehydratedImages` does not restore, so that their files can be
 * deleted. Articles share pictures: one that a kept article shows stays.
 */
export function getAbandonedImageIds(action: RehydrateAction): string[] {
  const kept = new Set(getKeptIds(action, 'article'));
  const articles = Object.entries(getStored(action, 'newsDetailsImages'));
  const listImages = (isKept: boolean) =>
    articles
      .filter(([articleId]) => kept.has(articleId) === isKept)
      .flatMap(([, images]) => Object.keys(fitToInitial({}, images)));
  const shown = new Set(listImages(true));
  return listImages(false).filter((imageId) => !shown.has(imageId));
}

/** The kept articles come back with the articles that they relate to. */
export function getRehydratedArticles<Entry extends { relatedArticles: readonly string[] }>(
  action: RehydrateAction,
  initialEntry: Entry,
): Entries<Entry> {
  const stored = getStored(action, 'newsDetails');
  const kept = pick(stored, getKeptIds(action, 'article'), initialEntry);
  const relatedIds = Object.values(kept).flatMap(({ relatedArticles }) => relatedArticles);
  return { ...kept, ...pick(stored, relatedIds, initialEntry) };
}
