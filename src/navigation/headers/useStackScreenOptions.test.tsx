import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { screen } from '@testing-library/react-native';
import { StyleSheet, Text, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { useHeaderSetting } from '@/components/screen/useHeaderSetting';
import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import { renderComponent } from '@/testing/renderComponent';

import { getOpenRoutes } from '../mainStack/getOpenRoutes';
import { useStackScreenOptions } from './useStackScreenOptions';

const Stack = createStackNavigator();
const below = { top: 47, right: 0, bottom: 34, left: 0 };

/** The main stack with its own options, and a text in the place of each page. */
function MainStack() {
  const screenOptions = useStackScreenOptions();
  const routes = getOpenRoutes(DASHBOARD_TABS.News, useHeaderSetting());
  return (
    <Stack.Navigator screenOptions={screenOptions}>
      {routes.map(({ name, options }) => (
        <Stack.Screen key={name} name={name} options={options}>
          {() => <Text>{name}</Text>}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
}

test('a page over the dashboard fills the window of an iPhone', () => {
  // It has no header above it.
  const page = MAIN_ROUTES.NewsDetailsSinglePage;
  renderComponent(
    <SafeAreaInsetsContext value={below}>
      <NavigationContainer
        initialState={{ routes: [{ name: MAIN_ROUTES.Dashboard }, { name: page }] }}
      >
        <MainStack />
      </NavigationContainer>
    </SafeAreaInsetsContext>,
  );

  const moved: ViewStyle['marginTop'][] = [];
  for (let view = screen.getByText(page).parent; view; view = view.parent) {
    const style: ViewStyle | undefined = StyleSheet.flatten(view.props.style);
    if (style?.marginTop) moved.push(style.marginTop);
  }
  expect(moved).toEqual([]);
});
