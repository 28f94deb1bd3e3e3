import { useDispatch, useSelector } from 'react-redux';

import {
  getMapKey,
  getSavedGeoMapItems,
  removeBookmarkGeoMap,
  type SavedMap,
  setOrderSavedGeoMaps,
} from '@/features/bookmarks/maps/slice';
import { BOOKMARKS_TABS, MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';

const openMap = ({ name, criterias }: SavedMap) =>
  NavigationService.navigate(MAIN_ROUTES.Maps, {
    fromBookmark: true,
    activeGeoMapName: name,
    itemCriterias: criterias,
  });

/** The tab of the saved map views. */
export function BookmarkGeoMaps() {
  const dispatch = useDispatch();
  return (
    <CommonBookmarkList
      getKey={getMapKey}
      items={useSelector(getSavedGeoMapItems)}
      onChangeOrder={(maps) => dispatch(setOrderSavedGeoMaps(maps))}
      onDelete={(map) => {
        dispatch(removeBookmarkGeoMap(map));
        void trackDeleteBookmark(BOOKMARKS_TABS.MAPVIEW);
      }}
      renderRow={(map, row) => (
        <CommonBookmarkItem {...row} onPress={() => openMap(map)} title={map.name} />
      )}
      tab={BOOKMARKS_TABS.MAPVIEW}
    />
  );
}
