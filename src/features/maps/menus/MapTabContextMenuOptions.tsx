import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';

import { defaultContainerInfo } from '../constants';
import type { MapContainerInfo } from '../types';
import { useMapMenuRows } from './useMapMenuRows';

export type MapTabContextMenuOptionsProps = MenuOptionsProps & {
  onAddRemoveBookmark?: () => void;
  isBookmarked?: boolean;
  hasDrawnShape?: boolean;
  containerInfo?: MapContainerInfo;
};

/** The actions of a map. */
export function MapTabContextMenuOptions({
  actionItems,
  onDismiss,
  onAddRemoveBookmark,
  isBookmarked = false,
  hasDrawnShape = false,
  containerInfo = defaultContainerInfo,
  ...body
}: MapTabContextMenuOptionsProps) {
  const { from } = containerInfo;
  const closeFirst = createCloseFirst(onDismiss);
  const mapRows = useMapMenuRows({
    containerInfo,
    hasDrawnShape,
    onDismiss,
  });

  const rows: MenuRows = {
    ...mapRows,
    // A map inside an analytic template belongs to the template and is saved with it.
    bookmark:
      from === AppConstants.FUNDAMENTALS_AND_OUTLOOKS
        ? undefined
        : {
            translate: isBookmarked
              ? 'contextMenuOptions.geoMaps.removeBookmark'
              : 'contextMenuOptions.geoMaps.bookmark',
            icon: isBookmarked ? 'bookmark2' : 'bookmark',
            isActive: isBookmarked,
            callback: closeFirst(onAddRemoveBookmark),
          },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.geoMaps.actions'))}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
