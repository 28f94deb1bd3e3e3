import { createStackNavigator } from '@react-navigation/stack';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import { guardScreen } from '@/components/screen/guardScreen';
import { useInnerStack } from '@/components/screen/useInnerStack';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import { type MAIN_ROUTES, TOPIC_PAGE_TABS } from '@/hub/names';
import type { RouteList, ScreenProps } from '@/hub/routes';

import type { TopicPageParams } from '../components/topicParams';
import { TopicPageMenuActions } from '../menus/TopicPageMenuActions';
import { TopicPageTabs } from './TopicPageTabs';

const Stack = createStackNavigator<RouteList>();

/** The profile has the same params under each of its route names. */
type ProfileProps = ScreenProps<typeof MAIN_ROUTES.PriceProfile>;

const getOptions = (params: TopicPageParams, isScreenReaderEnabled: boolean) =>
  createHeaderOptions(
    { isScreenReaderEnabled, isTab: false },
    {
      title: params.Title ?? 'Topic Page',
      left: <TopicPageMenuActions params={params} />,
      right: <TopicPageMenuActions isDone params={params} />,
    },
  );

/** The page of one market, and above it the profile of one of its prices. */
export function TopicPage({ route: { params } }: ScreenProps<typeof MAIN_ROUTES.TopicPage>) {
  const { setting, screenOptions, withHeaderStyle } = useInnerStack();

  return (
    <Stack.Navigator screenLayout={guardScreen} screenOptions={screenOptions}>
      <Stack.Screen
        name={TOPIC_PAGE_TABS.Tabs}
        options={withHeaderStyle(getOptions(params, setting.isScreenReaderEnabled))}
      >
        {() => <TopicPageTabs {...params} />}
      </Stack.Screen>
      <Stack.Screen
        name={TOPIC_PAGE_TABS.PriceProfile}
        options={(props) =>
          getPriceProfileOptions({ ...(props as unknown as ProfileProps), ...setting })
        }
      >
        {(props) => <PriceProfileNavigator {...(props as unknown as ProfileProps)} />}
      </Stack.Screen>
    </Stack.Navigator>
  );
}
