import { useDispatch, useSelector } from 'react-redux';

import { DASHBOARD_TABS, type MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getStartTab } from '@/store/settings/selectors';
import { changeStartScreen } from '@/store/settings/slice';

import { SettingsScroll } from '../SettingsScroll';
import { OptionRow } from './OptionRow';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.StartScreenSettings]: undefined;
  }
}

const tabs = [DASHBOARD_TABS.Watchlist, DASHBOARD_TABS.News];

/** The choice of the tab on which the app opens. */
export function StartScreen() {
  const dispatch = useDispatch();
  const chosen = useSelector(getStartTab);

  return (
    <SettingsScroll>
      {tabs.map((tab) => (
        <OptionRow
          key={tab}
          isSelected={tab === chosen}
          onPress={() => dispatch(changeStartScreen(tab))}
          testId={`item-start-screen-${tab}`}
          title={t(`bottomNavigationMenu.${tab}`)}
        />
      ))}
    </SettingsScroll>
  );
}
