import { isRecord } from '@/utils/shape';

/** The members that identify a saved article. */
export type SavedArticle = { Id: string; Headline?: string; UpdatedDate?: string };

/** An article in the service's record. Other clients add members of their own. */
export type BookmarkItem = {
  name?: string | null;
  url?: string | null;
  details?: { articleId?: string | number | null } | null;
};

/** A list of articles in the service's record, in the user's order. */
export type BookmarkFolder = { category: { name: string; items: BookmarkItem[] } };

/**
 * The record may contain entries that the app does not know. They are not shown, but must not get
 * lost.
 */
export type StoredEntry = BookmarkFolder | Record<string, unknown>;

export const isFolder = (entry: StoredEntry): entry is BookmarkFolder =>
  isRecord(entry.category) && typeof entry.category.name === 'string';

export type BookmarkLink = {
  /** The article's id. */
  id: string;
  title: string;
  url: string;
};

/** A list of articles as the app shows it. */
export type BookmarkList = { id: string; name: string; links: BookmarkLink[] };

const NEWS_INSIGHTS_URL = '#tavrin/insightsArticle?articleID=';
const OLD_ARTICLE_URL = '#tavrin/article?id=';

/** Separates the name and the number in the id of a list that shares its name with another. */
const NUMBER_MARK = '\n';

/**
 * The ids of the lists. A list is identified by its name, since its index changes when another list
 * is removed. If a user has two lists with the same name, made on two devices, the later one gets a
 * number.
 */
export function getListIds(folders: readonly BookmarkFolder[]): string[] {
  const counts = new Map<string, number>();
  return folders.map(({ category: { name } }) => {
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return count === 1 ? name : `${name}${NUMBER_MARK}${count}`;
  });
}

export const getListName = (id: string) => id.split(NUMBER_MARK, 1)[0] ?? id;

function createLink(item: BookmarkItem): BookmarkLink | undefined {
  const name = item.name ?? '';
  const url = item.url ?? '';
  const id = item.details?.articleId ?? /articleID=([^&]+)/.exec(url)?.[1];
  if (id) return { id: String(id), title: name, url: `${NEWS_INSIGHTS_URL}${id}` };
  // This link is from the time when the former web site numbered its articles.
  const number = /article\?id=(\d+)/.exec(url)?.[1];
  return number ? { id: number, title: name, url: `${OLD_ARTICLE_URL}${number}` } : undefined;
}

/**
 * Cached, so that an item always has the same link object, and the open articles of a list do not
 * change.
 */
const links = new WeakMap<BookmarkItem, BookmarkLink | undefined>();

function toLink(item: BookmarkItem): BookmarkLink | undefined {
  if (!links.has(item)) links.set(item, createLink(item));
  return links.get(item);
}

const toItem = ({ Id, Headline = '' }: SavedArticle): BookmarkItem => ({
  name: Headline,
  url: `${NEWS_INSIGHTS_URL}${Id}&insightsType=`,
  details: { articleId: Id },
});

/** The lists in the folders, with their articles; duplicates are left out. */
export function toLists(folders: readonly BookmarkFolder[]): BookmarkList[] {
  const ids = getListIds(folders);
  return folders.map(({ category: { name, items } }, index) => {
    const articles = new Map<string, BookmarkLink>();
    for (const item of items) {
      const link = toLink(item);
      if (link && !articles.has(link.id)) articles.set(link.id, link);
    }
    return { id: ids[index] ?? name, name, links: [...articles.values()] };
  });
}

/** An article that is saved, and where the user has done so. */
type Saving = { article: SavedArticle; location?: string; locationName?: string };

/** Where an article stood in a list, and what other clients know of it. */
export type FormerPlace = { listId: string; index: number; item: BookmarkItem };

/** A change that the user makes to their lists, in a form that can be stored and applied again. */
export type BookmarkChange =
  /** A list can be made for an article, which it then holds. */
  | ({ kind: 'create-list'; name: string } & Partial<Saving>)
  | { kind: 'delete-list'; listId: string }
  | { kind: 'rename-list'; listId: string; name: string }
  | { kind: 'sort-list'; listId: string; articleIds: string[] }
  | ({ kind: 'add'; listId: string } & Saving)
  /** Saves an article where it was before. */
  | ({ kind: 'return'; places: FormerPlace[] } & Saving)
  /** Puts the article into lists, and takes it out of others. */
  | { kind: 'assign'; article: SavedArticle; addTo: string[]; removeFrom: string[] }
  | { kind: 'remove'; articleId: string; listId: string }
  | { kind: 'remove-from-all'; articleId: string };

type Items = BookmarkItem[];

export const getArticleId = (item: BookmarkItem) => toLink(item)?.id;

const isOf = (articleId: string) => (item: BookmarkItem) => getArticleId(item) === articleId;

/** Finds the articles that are among these, too. */
export function isIn(items: readonly BookmarkItem[]) {
  const ids = new Set(items.map(getArticleId));
  return (item: BookmarkItem) => ids.has(getArticleId(item));
}

const withArticle = (items: Items, article: SavedArticle): Items =>
  items.some(isOf(article.Id)) ? items : [...items, toItem(article)];

function withoutArticle(items: Items, articleId: string): Items {
  const isGone = isOf(articleId);
  return items.some(isGone) ? items.filter((item) => !isGone(item)) : items;
}

/** Items that are not in the order come first. */
function sortItems(items: Items, articleIds: readonly string[]): Items {
  const placeOf = (item: BookmarkItem) => articleIds.indexOf(getArticleId(item) ?? '');
  const sorted = [...items].sort((a, b) => placeOf(a) - placeOf(b));
  return sorted.every((item, index) => item === items[index]) ? items : sorted;
}

function editItems(folders: BookmarkFolder[], edit: (items: Items, listId: string) => Items) {
  const ids = getListIds(folders);
  const edited = folders.map((folder, index) => {
    const { category } = folder;
    const items = edit(category.items, ids[index] ?? '');
    return items === category.items ? folder : { ...folder, category: { ...category, items } };
  });
  return edited.some((folder, index) => folder !== folders[index]) ? edited : folders;
}

/**
 * Finds the lists. If another device has removed one of several with the same name, the remaining
 * one is used.
 */
function findLists(folders: BookmarkFolder[], listIds: readonly string[]): string[] {
  const known = getListIds(folders);
  return listIds.map((id) => (known.includes(id) ? id : getListName(id)));
}

/** Adds empty lists for names that do not exist, or no longer. */
function withLists(folders: BookmarkFolder[], names: readonly string[]): BookmarkFolder[] {
  const known = getListIds(folders);
  const missing = names.filter((name) => !known.includes(name));
  if (missing.length === 0) return folders;
  return [...folders, ...missing.map((name) => ({ category: { name, items: [] } }))];
}

function putIntoLists(
  folders: BookmarkFolder[],
  article: SavedArticle,
  addTo: readonly string[],
  removeFrom: readonly string[] = [],
) {
  const chosen = findLists(folders, addTo);
  return editItems(withLists(folders, chosen), (items, id) => {
    if (chosen.includes(id)) return withArticle(items, article);
    return removeFrom.includes(id) ? withoutArticle(items, article.Id) : items;
  });
}

export function findPlaces(folders: BookmarkFolder[], articleId: string): FormerPlace[] {
  const ids = getListIds(folders);
  return folders.flatMap(({ category: { items } }, list) => {
    const index = items.findIndex(isOf(articleId));
    const item = items[index];
    return item ? { listId: ids[list] ?? '', index, item } : [];
  });
}

function putBack(folders: BookmarkFolder[], article: SavedArticle, places: FormerPlace[]) {
  const listIds = findLists(
    folders,
    places.map(({ listId }) => listId),
  );
  const isSaved = isOf(article.Id);
  return editItems(withLists(folders, listIds), (items, id) => {
    const place = places[listIds.indexOf(id)];
    if (!place || items.some(isSaved)) return items;
    // It may have been saved in another language.
    return items.toSpliced(place.index, 0, isSaved(place.item) ? place.item : toItem(article));
  });
}

/** What has to change so that the article stands in these lists alone, of those that are known. */
export function toAssignment(
  folders: BookmarkFolder[],
  article: SavedArticle,
  listIds: readonly string[],
): BookmarkChange {
  const holders = toLists(folders).flatMap(({ id, links }) =>
    links.some((link) => link.id === article.Id) ? id : [],
  );
  return {
    kind: 'assign',
    article,
    addTo: listIds.filter((id) => !holders.includes(id)),
    removeFrom: holders.filter((id) => !listIds.includes(id)),
  };
}

/**
 * The folders after a change. If the change has no effect, as when it is applied twice, the same
 * object is returned. Members of other clients stay as they are.
 */
export function applyChange(folders: BookmarkFolder[], change: BookmarkChange): BookmarkFolder[] {
  switch (change.kind) {
    case 'create-list':
      return change.article
        ? putIntoLists(folders, change.article, [change.name])
        : withLists(folders, [change.name]);
    case 'delete-list': {
      const index = getListIds(folders).indexOf(change.listId);
      return index < 0 ? folders : folders.toSpliced(index, 1);
    }
    case 'rename-list': {
      const index = getListIds(folders).indexOf(change.listId);
      const folder = folders[index];
      if (!folder || folder.category.name === change.name) return folders;
      return folders.with(index, {
        ...folder,
        category: { ...folder.category, name: change.name },
      });
    }
    case 'sort-list':
      return editItems(folders, (items, id) =>
        id === change.listId ? sortItems(items, change.articleIds) : items,
      );
    case 'add':
      return putIntoLists(folders, change.article, [change.listId]);
    case 'return':
      return putBack(folders, change.article, change.places);
    case 'assign':
      return putIntoLists(folders, change.article, change.addTo, change.removeFrom);
    case 'remove':
      return editItems(folders, (items, id) =>
        id === change.listId ? withoutArticle(items, change.articleId) : items,
      );
    case 'remove-from-all':
      return editItems(folders, (items) => withoutArticle(items, change.articleId));
  }
}
