import { dequal } from 'dequal';

import { criterionShape, type MapBookmarkCriterion } from '@/features/bookmarks/maps/slice';
import { isRecord } from '@/utils/shape';

type Criteria = readonly MapBookmarkCriterion[];

/** A workspace stores a view like a bookmark, but with `Name` for `Key`. */
export const readMapData = (mapData: unknown): MapBookmarkCriterion[] =>
  (Array.isArray(mapData) ? mapData : [])
    .filter(isRecord)
    .flatMap(({ Name, Key, Values }) => criterionShape.read({ Key: Name ?? Key, Values }) ?? []);

/**
 * The data that a widget stores for its view. Parts that have not changed since they were
 * `restored` stay as they were `saved`, because a map does not have all of them, such as the
 * opacity of a layer without a legend.
 */
export const toMapData = (current: Criteria, restored: Criteria, saved: Criteria) =>
  current.map((part, index) => {
    const kept = dequal(part, restored[index]) && saved.find(({ Key }) => Key === part.Key);
    return { Name: part.Key, Values: (kept || part).Values };
  });
