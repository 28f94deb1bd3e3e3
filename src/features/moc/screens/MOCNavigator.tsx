import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { type MAIN_ROUTES, MOC_FILTERS, MOC_TABS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';
import { trackMocFilterUsage } from '@/services/usage/filterEvents';

import { getMOCTabs } from '../flags';
import { createFilterSelectors, isTableChosen, type TradingRoot } from '../selectors';
import { fetchMarkets, setTradingFilter } from '../slice';
import type { MOCTab } from '../types';
import { zoneQuery } from '../zoneQuery';
import { MOCMarketActivity } from './MOCMarketActivity';
import { MOCPosition, MOCPrice } from './stripTabs';
import { useMarketDay } from './useTab';

declare module '@/hub/routes' {
  interface RouteParams extends Record<MOCTab, undefined> {
    [MAIN_ROUTES.MOC]: { initialRoute?: MOCTab } | undefined;
  }
}

const Tab = createTopTabNavigator();

const components = {
  [MOC_TABS.MarketActivity]: MOCMarketActivity,
  [MOC_TABS.Price]: MOCPrice,
  [MOC_TABS.Position]: MOCPosition,
};

function MOCFilterButton({ tab }: { tab: MOCTab }) {
  const dispatch = useDispatch();
  const { getFilter, getIsActive, getMarkets } = createFilterSelectors(tab);
  const { market } = useSelector(getFilter);
  const today = useMarketDay(tab);
  const isActive = useSelector((state: TradingRoot) => getIsActive(state, today));
  const client = useQueryClient();
  if (!market) return null;

  const openFilter = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.MOCFilter,
      params: {
        marketsSelector: getMarkets,
        filterValuesSelector: getFilter,
        refreshMarkets: () => dispatch(fetchMarkets({ tab })),
        withFilters: tab === MOC_TABS.Position ? undefined : [MOC_FILTERS.Market, MOC_FILTERS.Date],
        onApplyFilters: (values) => {
          // The filter has asked for it.
          const timeZone = client.getQueryData(zoneQuery(values.market).queryKey);
          dispatch(setTradingFilter({ tab, values, timeZone }));
          void trackMocFilterUsage({
            location: 'Tavrin: MOC',
            location_name: 'Tavrin: Market Activity',
            market: values.market,
          });
        },
      },
    });

  return (
    <FilterButton
      addExtraPadding
      isActive={isActive}
      onPress={openFilter}
      testId="MOC-Filter-button"
    />
  );
}

/** The closing window of one market on one day: its orders, its prices and its positions. */
export function MOCNavigator({ route }: ScreenProps<typeof MAIN_ROUTES.MOC>) {
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const [, isReachable] = useAccessibility();
  const { resetAnimatedValues } = useHeaderAnimation();
  const wantsTable = useSelector(isTableChosen);
  const tabs = getMOCTabs();
  const initialTab = tabs.find((tab) => tab === route.params?.initialRoute) ?? tabs[0];
  const [activeTab, setActiveTab] = useState(initialTab);
  if (!activeTab) return null;

  // A table scrolls sideways itself, so a swipe must not change the tab.
  const hasTable = isTablet ? wantsTable && activeTab === MOC_TABS.MarketActivity : !isPortrait;

  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={[styles.fill, clippedStyle]}
    >
      <Tab.Navigator
        initialRouteName={initialTab}
        screenListeners={{ state: resetAnimatedValues }}
        screenOptions={{ lazy: true, swipeEnabled: !hasTable, sceneStyle: styles.scene }}
        style={clippedStyle}
        tabBar={(props) => <TabBar {...props} onTabChange={(index) => setActiveTab(tabs[index])} />}
      >
        {tabs.map((tab) => (
          <Tab.Screen
            key={tab}
            component={components[tab]}
            name={tab}
            options={{ tabBarLabel: t(`moc.tabLabels.${tab}`) }}
          />
        ))}
      </Tab.Navigator>
      <MOCFilterButton tab={activeTab} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, scene: { backgroundColor: 'transparent' } });
