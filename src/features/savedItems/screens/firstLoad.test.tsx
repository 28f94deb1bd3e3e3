import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, screen } from '@testing-library/react-native';

import {
  bookmarksReducer,
  emptyBookmarksRecord,
  fetchBookmarks,
  fetchBookmarksFail,
  fetchBookmarksSuccess,
} from '@/features/bookmarks/slice';
import { savedWorkspaces } from '@/features/bookmarks/workspaces/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { queryClient } from '@/store/queryClient';
import { renderComponent } from '@/testing/renderComponent';

import { Bookmarks } from './Bookmarks';
import { BookmarkWorkspaces } from './kinds/BookmarkWorkspaces';

jest.mock('./useRequestedTab', () => ({ useRequestedTab: () => {} }));

const { fetch, fetchSuccess, fetchFail } = savedWorkspaces.actions;

test.each([
  {
    Tab: Bookmarks,
    none: 'You currently have no Lists',
    ask: fetchBookmarks(),
    answer: fetchBookmarksSuccess(emptyBookmarksRecord),
    failure: fetchBookmarksFail(new Error()),
  },
  {
    Tab: BookmarkWorkspaces,
    none: 'No Saved Items',
    ask: fetch(),
    answer: fetchSuccess([]),
    failure: fetchFail(new Error()),
  },
])('"$none" waits for an answer that says so', ({ Tab, none, ask, answer, failure }) => {
  const { store } = renderComponent(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <Tab />
      </NavigationContainer>
    </QueryClientProvider>,
    { reducers: { bookmarks: bookmarksReducer, lastFetchDates: lastFetchDatesReducer } },
  );
  const showAfter = (action: typeof ask | typeof answer | typeof failure) => {
    act(() => void store.dispatch(action));
    const { queryByText, queryByRole } = screen;
    return { isEmpty: queryByText(none) !== null, isWaiting: queryByRole('progressbar') !== null };
  };

  expect(showAfter(ask)).toEqual({ isEmpty: false, isWaiting: true });
  expect(showAfter(failure)).toEqual({ isEmpty: false, isWaiting: false });
  expect(showAfter(ask)).toEqual({ isEmpty: false, isWaiting: true });
  expect(showAfter(answer)).toEqual({ isEmpty: true, isWaiting: false });
  // The next visit loads them again.
  expect(showAfter(ask)).toEqual({ isEmpty: true, isWaiting: false });
});
