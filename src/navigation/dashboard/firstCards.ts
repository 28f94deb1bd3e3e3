import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { NewsTab } from '@/constants/contentEnums';
import { byType, type NewsRoot } from '@/features/news/selectors';
import { DASHBOARD_TABS } from '@/hub/names';
import { runAfterInteractions } from '@/platform/device/appLife';
import { getStartTab, type SettingsRoot } from '@/store/settings/selectors';
import { getUserFlags, type UserRoot } from '@/store/user/selectors';

/** There may never be any cards: without a connection, or if a link opens another screen. */
export const LONGEST_WAIT = 3000;

/** Whether the first screen after the sign-in has something to show, even if that is an error. */
export function hasFirstCards(state: NewsRoot & SettingsRoot & UserRoot) {
  if (getStartTab(state) !== DASHBOARD_TABS.News || !getUserFlags(state).hasNews) return true;
  const { data, error } = byType[NewsTab.TopNews].getStatus(state);
  return data !== null || error !== null;
}

/** True from the moment when work may begin that the first screen does not need. */
export function useFirstCards(): boolean {
  const hasCards = useSelector(hasFirstCards);
  const [isOver, setIsOver] = useState(false);

  useEffect(() => {
    const end = () => setIsOver(true);
    if (hasCards) return runAfterInteractions(end);
    const timer = setTimeout(end, LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [hasCards]);

  return isOver;
}
