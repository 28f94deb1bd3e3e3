import { act } from '@testing-library/react-native';

import { bookmarksContextMenuActions } from '@/components/menus/contextMenuActions';
import { BOOKMARKS_TABS } from '@/hub/names';
import { switchToOffline } from '@/store/user/slice';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { renderComponent } from '@/testing/renderComponent';

import { BookmarksContextMenuOptions } from './BookmarksContextMenuOptions';

test('a saved report has no alert while the user is offline', () => {
  const { store } = renderComponent(
    <BookmarksContextMenuOptions
      actionItems={bookmarksContextMenuActions.reports}
      from={BOOKMARKS_TABS.REPORTS}
    />,
  );
  expect(getButtonLabels()).toEqual(['View Report', 'Create Alert', 'Share', 'Remove']);
  act(() => void store.dispatch(switchToOffline()));
  expect(getButtonLabels()).toEqual(['View Report', 'Share', 'Remove']);
});
