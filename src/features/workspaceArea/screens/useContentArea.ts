import { useEffect } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';

import { fetchBookmarkedReports } from '@/features/bookmarks/reports/slice';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { useLoadWatchlist } from '@/features/watchlists/useLoadWatchlist';
import { activeWorkspaceHasThisDefinitions } from '@/features/workspace/selectors';
import { setActiveContainerId } from '@/features/workspace/slice';

import type { WorkspaceBottomMenuProps } from '../components/bottomMenu/WorkspaceBottomMenu';

export type ContentAreaProps = Pick<WorkspaceBottomMenuProps, 'linkItems' | 'onExitCallback'> & {
  /** The bottom menu is shown when it is known. */
  activeWorkspaceId?: string;
};

const getPresentKinds = activeWorkspaceHasThisDefinitions(['list', 'writtenContent', 'reports']);

/** Loads the user's lists that widgets on the page show, or need to mark their items. */
export function useWidgetLists() {
  const dispatch = useDispatch();
  const loadWatchlists = useLoadWatchlist();
  const [hasWatchlist, hasArticles, hasReports] = useSelector(getPresentKinds, shallowEqual);

  useEffect(() => {
    if (hasWatchlist) loadWatchlists();
  }, [hasWatchlist, loadWatchlists]);
  useEffect(() => {
    if (hasArticles) dispatch(fetchBookmarks());
  }, [dispatch, hasArticles]);
  useEffect(() => {
    if (hasReports) dispatch(fetchBookmarkedReports());
  }, [dispatch, hasReports]);
}

/** Returns a function that makes a container the active one and then shows its full view. */
export function useOpenContainer(showFullView: () => void) {
  const dispatch = useDispatch();
  return (containerId: string, index: number) => {
    dispatch(setActiveContainerId({ containerId, index }));
    showFullView();
  };
}
