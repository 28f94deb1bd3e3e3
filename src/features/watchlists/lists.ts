import { WatchListTabType } from './service';

/** A list of price symbols in the app's state. */
export type WatchlistRecord = {
  /** The list's id at the service; until it has been saved there, a temporary one. */
  Key: string;
  Name: string;
  watchlistType: WatchListTabType;
  ParsedValue: { functionRequests: [{ keys: string[] }] };
};

/** A change that users make to their lists, in a form that can be stored and applied again. */
export type WatchlistChange =
  | { kind: 'create'; key: string; name: string; codes: string[] }
  | {
      kind: 'assign';
      codes: string[];
      /**
       * The keys of the lists to which the symbols are added, and of those from which they are
       * removed.
       */
      addTo: string[];
      removeFrom: string[];
      /** Puts them before those that the lists hold. */
      isFirst?: boolean;
    }
  | { kind: 'rename'; key: string; name: string }
  /** The codes in the user's order, which need not be all of them. */
  | { kind: 'order'; key: string; codes: string[] }
  | { kind: 'delete'; key: string };

/** A list in the form that screens and sheets pass to each other. */
export type WatchlistEntry = { key: string; name: string; watchlistType: WatchListTabType };

export const toEntry = ({ Key, Name, watchlistType }: WatchlistRecord): WatchlistEntry => ({
  key: Key,
  name: Name,
  watchlistType,
});

type NewList = { key: string; name: string; codes: string[]; type?: WatchListTabType };

export const createRecord = ({
  key,
  name,
  codes,
  type = WatchListTabType.PrivateWatchlist,
}: NewList): WatchlistRecord => ({
  Key: key,
  Name: name,
  watchlistType: type,
  ParsedValue: { functionRequests: [{ keys: codes }] },
});

export const getCodes = ({ ParsedValue }: WatchlistRecord) => ParsedValue.functionRequests[0].keys;

export const isOwn = ({ watchlistType }: Pick<WatchlistRecord, 'watchlistType'>) =>
  watchlistType === WatchListTabType.PrivateWatchlist;

export const holdsAll = (list: WatchlistRecord, codes: readonly string[]) =>
  codes.length > 0 && codes.every((code) => getCodes(list).includes(code));

const withCodes = (list: WatchlistRecord, keys: string[]): WatchlistRecord => ({
  ...list,
  ParsedValue: { functionRequests: [{ keys }] },
});

export function addCodes(list: WatchlistRecord, codes: readonly string[], isFirst = false) {
  const held = getCodes(list);
  const all = new Set(isFirst ? [...codes, ...held] : [...held, ...codes]);
  return all.size > held.length ? withCodes(list, [...all]) : list;
}

/** The last symbol of a list cannot be removed; the user can delete the whole list. */
export function removeCodes(list: WatchlistRecord, codes: readonly string[]) {
  const left = getCodes(list).filter((code) => !codes.includes(code));
  const isChanged = left.length > 0 && left.length < getCodes(list).length;
  return isChanged ? withCodes(list, left) : list;
}

/** Only the loaded rows of a long list can be dragged; the others follow in their old order. */
function orderCodes(list: WatchlistRecord, codes: readonly string[]) {
  const held = getCodes(list);
  const ordered = [...new Set([...codes.filter((code) => held.includes(code)), ...held])];
  return ordered.some((code, index) => code !== held[index]) ? withCodes(list, ordered) : list;
}

/** The keys of the lists that a change affects, beginning with those that get symbols. */
export const getChangedKeys = (change: WatchlistChange) =>
  change.kind === 'assign' ? [...change.addTo, ...change.removeFrom] : [change.key];

/** The lists after a change; unaffected ones stay the same objects. */
export function applyChange(
  lists: readonly WatchlistRecord[],
  change: WatchlistChange,
): readonly WatchlistRecord[] {
  if (change.kind === 'create') return [...lists, createRecord(change)];
  if (change.kind === 'delete') return lists.filter(({ Key }) => Key !== change.key);
  const keys = getChangedKeys(change);
  return lists.map((list) => {
    if (!keys.includes(list.Key)) return list;
    if (change.kind === 'rename') return { ...list, Name: change.name };
    if (change.kind === 'order') return orderCodes(list, change.codes);
    return change.addTo.includes(list.Key)
      ? addCodes(list, change.codes, change.isFirst)
      : removeCodes(list, change.codes);
  });
}

/** The change, for a list that has another key from now on. */
export function withNewKey(change: WatchlistChange, from: string, to: string): WatchlistChange {
  if (change.kind !== 'assign') return change.key === from ? { ...change, key: to } : change;
  const replace = (keys: string[]) => keys.map((key) => (key === from ? to : key));
  return { ...change, addTo: replace(change.addTo), removeFrom: replace(change.removeFrom) };
}
