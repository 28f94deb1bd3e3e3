import { dequal } from 'dequal';

import { criterionShape, type MapBookmarkCriterion } from '@/features/bookmarks/maps/slice';
import { isRecord } from '@/utils/shape';

type Criteria = readonly MapBookmarkCriterion[];

/** A workspace keeps a view like a bookmark, but with `Name` for `Key`. */
export const readMapData = (mapData: unknown): MapBookmarkCriterion[] =>
  (Array.isArray(mapData) ? mapData : [])
    .filter(isRecord)
    .flatMap(({ Name, Key, Values }) => criterionShape.read({ Key: Name ?? Key, Values }) ?? []);

/**
 * What a widget stores of its view. The parts that are still as they were `restored` stay as they
 * were `saved`: a map does not hold all of them, the opacity of a layer without a legend for one.
 */
export const toMapData = (current: Criteria, restored: Criteria, saved: Criteria) =>
  current.map((part, index) => {
    const kept = dequal(part, restored[index]) && saved.find(({ Key }) => Key === part.Key);
    return { Name: part.Key, Values: (kept || part).Values };
  });
