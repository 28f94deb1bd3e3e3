import type { DataSeries } from '../types';

type Places = Map<string, number>;

/**
 * The index of each series by its key in lower case. Of two keys that differ only in case, the
 * first one counts.
 */
const indexes = new WeakMap<readonly DataSeries[], Places>();

function addPlace(places: Places, key: string, place: number) {
  const name = key.toLowerCase();
  if (!places.has(name)) places.set(name, place);
}

function getPlaces(rows: readonly DataSeries[]) {
  const known = indexes.get(rows);
  if (known) return known;
  const places: Places = new Map();
  rows.forEach(({ key }, place) => addPlace(places, key, place));
  indexes.set(rows, places);
  return places;
}

/**
 * The series with this key, in upper or lower case. Cached, because all rows of a list need it at
 * each change of the state.
 */
export function findSeries(
  rows: readonly DataSeries[] | undefined,
  key: string,
): DataSeries | undefined {
  const place = rows && getPlaces(rows).get(key.toLowerCase());
  return place === undefined ? undefined : rows?.[place];
}

/**
 * A copy of the list to which series can be added. It takes over the index of the original, which
 * it replaces.
 */
export function copyToExtend(held: readonly DataSeries[]) {
  const rows = [...held];
  const places = getPlaces(held);
  indexes.delete(held);
  indexes.set(rows, places);

  return {
    rows,
    /** Puts the changed series, or a new one at the end. */
    change(key: string, change: (series: DataSeries | undefined) => DataSeries) {
      const found = places.get(key.toLowerCase()) ?? -1;
      const place =
        found < 0 || rows[found]?.key === key ? found : rows.findIndex((row) => row.key === key);
      if (place < 0) addPlace(places, key, rows.length);
      rows[place < 0 ? rows.length : place] = change(rows[place]);
    },
  };
}
