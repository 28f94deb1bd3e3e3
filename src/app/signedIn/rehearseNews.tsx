import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { Activity, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { Dimensions, StyleSheet, View } from 'react-native';
import { PanGestureHandler } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { NewsDetails } from '@/features/article/components/NewsDetails';
import { createSingleArticleSelector } from '@/features/article/viewModels';
import { USUAL_CARD_HEIGHT } from '@/features/news/components/CardGap';
import { NewsItem } from '@/features/news/components/NewsItem';
import { NewsListSkeleton } from '@/features/news/components/NewsListSkeleton';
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
  Headline: 'Oil &amp; gas',
  Summary: '<p>Oil &amp; gas</p>',
  ContentType: 'Top News',
  UpdatedDate: '2026-01-01T00:00:00Z',
  Commodity: ['Crude Oil'],
};

const emptyArticle = createSingleArticleSelector('');

function Surroundings({ children }: { children: ReactNode }) {
  const metrics = {
    frame: { x: 0, y: 0, ...Dimensions.get('window') },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  return (
    <Provider store={getStore()}>
      <SafeAreaProvider initialMetrics={metrics}>
        <GlobalContext value={useGlobalContextValue()}>
          <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
        </GlobalContext>
      </SafeAreaProvider>
    </Provider>
  );
}

const NewsScreens = () => (
  <>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen {...mountOwn(MAIN_ROUTES.Dashboard, () => BottomTabBar)} />
      </Stack.Navigator>
    </NavigationContainer>
    <NavigationContainer>
      <NewsNavigator />
    </NavigationContainer>
    <NewsListSkeleton />
    {['1', '2', '3'].map((Id) => (
      <NewsItem item={{ ...card, Id }} key={Id} />
    ))}
    <NewsDetails
      isActive
      getItemSelector={emptyArticle}
      landscapeMode={false}
      onRefresh={() => {}}
      onTouchTable={() => {}}
    />
  </>
);

const places = ['1', '2', '3', '4', '5', '6'].map((Id) => ({ Id }));

/** The list of the cards, with empty ones. */
const CardList = () => (
  <PagingFlatList
    recycleItems
    data={places}
    estimatedItemSize={USUAL_CARD_HEIGHT}
    flatListComponent="stream"
    keyField="Id"
    nextPage={2}
    renderItem={() => <View style={styles.card} />}
  />
);

/** Long enough for a slow device. */
const DURATION = 5000;

function rehearse(place: HTMLElement, scene: ReactNode) {
  const stage = createRoot(place, {
    // The real ones have a boundary that tells the reader.
    onUncaughtError: (error) => console.warn('The news could not be rehearsed', error),
  });
  stage.render(<Surroundings>{scene}</Surroundings>);
  setTimeout(() => {
    stage.unmount();
    place.remove();
  }, DURATION);
}

/** A place on the page that has a size, and that nobody can see, reach or hear. */
function addHiddenPlace() {
  const place = document.createElement('div');
  place.inert = true;
  place.style.cssText =
    'position: fixed; inset: 0; z-index: -1; display: flex; visibility: hidden; contain: strict';
  document.body.append(place);
  return place;
}

/**
 * Draws the first screens and an article while the user still types. The browser has compiled their
 * code and written their styles then, which is a good part of the way to the first cards. The screens
 * stand outside the page and stay hidden, so that none of their effects runs. The page itself has what
 * works only there: a list, which draws its rows once it has a height, and what takes gestures.
 */
export function rehearseNews() {
  if (isLoggedIn(getStore().getState())) return;
  rehearse(
    document.createElement('div'),
    <Activity mode="hidden">
      <NewsScreens />
    </Activity>,
  );
  rehearse(
    addHiddenPlace(),
    <>
      <CardList />
      <PanGestureHandler>
        <View />
      </PanGestureHandler>
    </>,
  );
}

const styles = StyleSheet.create({ card: { height: USUAL_CARD_HEIGHT } });
