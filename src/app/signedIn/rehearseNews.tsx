import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { Activity } from 'react';
import { createRoot } from 'react-dom/client';
import { Dimensions } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { NewsItem } from '@/features/news/components/NewsItem';
import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import type { NewsSearchItem } from '@/features/news/types';
import { GlobalContext, useGlobalContextValue } from '@/hooks/context/GlobalContext';
import { getStore } from '@/hub/appStore';
import { MAIN_ROUTES } from '@/hub/names';
import { BottomTabBar } from '@/navigation/dashboard/BottomTabBar';
import { mountOwn } from '@/navigation/mountOwn';
import { queryClient } from '@/store/queryClient';
import { isLoggedIn } from '@/store/user/selectors';

const Stack = createStackNavigator();

const card: NewsSearchItem = {
  Id: '',
  Headline: 'Oil',
  Summary: '<p>Oil &amp; gas</p>',
  ContentType: 'Top News',
  UpdatedDate: '2026-01-01T00:00:00Z',
  Commodity: ['Crude Oil'],
};

function NewsScreens() {
  const metrics = {
    frame: { x: 0, y: 0, ...Dimensions.get('window') },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  return (
    <Provider store={getStore()}>
      <SafeAreaProvider initialMetrics={metrics}>
        <GlobalContext value={useGlobalContextValue()}>
          <QueryClientProvider client={queryClient}>
            <NavigationContainer>
              <Stack.Navigator>
                <Stack.Screen {...mountOwn(MAIN_ROUTES.Dashboard, () => BottomTabBar)} />
              </Stack.Navigator>
            </NavigationContainer>
            <NavigationContainer>
              <NewsNavigator />
            </NavigationContainer>
            {['1', '2', '3'].map((Id) => (
              <NewsItem item={{ ...card, Id }} key={Id} />
            ))}
          </QueryClientProvider>
        </GlobalContext>
      </SafeAreaProvider>
    </Provider>
  );
}

/** Long enough for a slow device. */
const DURATION = 5000;

/**
 * Draws the first screens once while the user still types. The browser has compiled their code and
 * written their styles then, which is a good part of the way to the first cards. They stand outside
 * the page and stay hidden, so that none of their effects runs.
 */
export function rehearseNews() {
  if (isLoggedIn(getStore().getState())) return;
  const stage = createRoot(document.createElement('div'), {
    // The real ones have a boundary that tells the reader.
    onUncaughtError: (error) => console.warn('The news could not be rehearsed', error),
  });
  stage.render(
    <Activity mode="hidden">
      <NewsScreens />
    </Activity>,
  );
  setTimeout(() => stage.unmount(), DURATION);
}
