import { useDispatch } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import type { SavedSearch } from '@/features/bookmarks/searches/savedSearch';
import { deleteFavoriteSearch } from '@/features/bookmarks/searches/slice';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

/**
 * Returns a function that asks before it deletes a search. It needs the search itself, as two can
 * have the same label.
 */
export function useDeleteSavedSearchPrompt() {
  const dispatch = useDispatch();

  return (saved: SavedSearch, customWidth?: number) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      mode: 'reset',
      params: {
        title: t('search.deleteSearch.title'),
        message: t('search.deleteSearch.message'),
        ...(customWidth && { customWidth }),
        actions: [
          {
            title: t('common.cancel'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'cancel-search-button',
          },
          {
            title: t('search.deleteSearch.deleteButton'),
            type: ActionButtonType.Danger,
            testId: 'delete-search-button',
            onPress: () => dispatch(deleteFavoriteSearch(saved)),
          },
        ],
      },
    });
}
