import { put } from 'typed-redux-saga';

import type { NotificationRequest } from '@/hub/hosts';
import { type BookmarksTabName, MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { leaveForDashboard } from '@/services/askToLeave';
import { BottomOffset } from '@/theme/metrics';

import { setSelectedBookmarkTab } from './slice';

type Look = Pick<NotificationRequest, 'type' | 'bottom' | 'actions'>;

export function openSavedItems(tab: BookmarksTabName, { keepsStack = false } = {}) {
  leaveForDashboard(() => {
    if (!keepsStack) NavigationService.popToTop();
    NavigationService.navigate(MAIN_ROUTES.Bookmarks, { screen: tab });
  });
}

export const showNotice = (message: TextKey, look: Look = {}) =>
  NavigationService.getNotificationManager()?.show({ message: t(message), ...look });

export const tellRemoved = (message: TextKey, look?: Look) =>
  showNotice(message, { bottom: BottomOffset.large, ...look });

/** The saved item may have been removed since. */
export const tellNotAvailable = () => showNotice('common.error.noContentAvailable');

export const tellNotReordered = () => showNotice('bookmarks.workspace.failedToReorder');

/** Makes the saved items open on the tab of the new one, whether from the notice or later. */
export function* tellAdded(
  message: TextKey,
  tab: BookmarksTabName,
  { keepsStack, ...look }: Look & { keepsStack?: boolean } = {},
) {
  yield* put(setSelectedBookmarkTab(tab));
  showNotice(message, {
    bottom: BottomOffset.large,
    actions: [{ title: t('bookmarks.manage'), onPress: () => openSavedItems(tab, { keepsStack }) }],
    ...look,
  });
}
