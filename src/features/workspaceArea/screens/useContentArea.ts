import { useEffect } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';

import { fetchBookmarkedReports } from '@/features/bookmarks/reports/slice';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { useLoadWatchlist } from '@/features/watchlists/useLoadWatchlist';
import { activeWorkspaceHasThisDefinitions } from '@/features/workspace/selectors';
import { setActiveContainerId } from '@/features/workspace/slice';

import type { WorkspaceBottomMenuProps } from '../components/bottomMenu/WorkspaceBottomMenu';

export type ContentAreaProps = Pick<WorkspaceBottomMenuProps, 'linkItems' | 'onExitCallback'> & {
  /** The bottom menu waits for it. */
  activeWorkspaceId?: string;
};

const getPresentKinds = activeWorkspaceHasThisDefinitions(['list', 'writtenContent', 'reports']);

/** Loads the user's lists that the widgets of the page show or mark. */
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

/** Gives the function that makes a container the active one and then shows the full view. */
export function useOpenContainer(showFullView: () => void) {
  const dispatch = useDispatch();
  return (containerId: string, index: number) => {
    dispatch(setActiveContainerId({ containerId, index }));
    showFullView();
  };
}
