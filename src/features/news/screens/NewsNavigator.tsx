import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { tabScreen } from '@/components/screen/tabScreen';
import { AnalyticsLocation, NewsTab } from '@/constants/contentEnums';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { type DASHBOARD_TABS, NEWS_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';

import { NewsInfographicsContainer } from '../infographics/screens/NewsInfographicsContainer';
import { NewsContainer } from '../components/NewsContainer';

const Tab = createTopTabNavigator();

const NEWS_AND_INSIGHTS = 'News & Insights';

type NewsTabName = (typeof NEWS_TABS)[keyof typeof NEWS_TABS];

declare module '@/hub/routes' {
  interface RouteParams extends Record<NewsTabName, undefined> {
    [DASHBOARD_TABS.News]: InnerScreen<NewsTabName> | undefined;
  }
}

/** The News tab of the dashboard: top news, latest news and infographics. */
export function NewsNavigator() {
  const colors = useAppColors();
  const { resetAnimatedValues } = useHeaderAnimation();

  return (
    <Tab.Navigator
      screenListeners={{ state: resetAnimatedValues }}
      screenOptions={{ lazy: true, sceneStyle: { backgroundColor: 'transparent' } }}
      style={[clippedStyle, { backgroundColor: colors.background }]}
      tabBar={(props) => <TabBar {...props} />}
    >
      <Tab.Screen
        {...tabScreen(NewsContainer, {
          newsType: NewsTab.TopNews,
          location: AnalyticsLocation.TopNews,
          location_name: NEWS_AND_INSIGHTS,
        })}
        name={NEWS_TABS.TopNews}
        options={{ tabBarLabel: t('news.topNewsTitle') }}
      />
      <Tab.Screen
        {...tabScreen(NewsContainer, {
          newsType: NewsTab.AllNews,
          location: AnalyticsLocation.AllNews,
          location_name: NEWS_AND_INSIGHTS,
        })}
        name={NEWS_TABS.AllNews}
        options={{ tabBarLabel: t('news.latestTitle') }}
      />
      <Tab.Screen
        {...tabScreen(NewsInfographicsContainer, {
          location: NEWS_AND_INSIGHTS,
          location_name: AnalyticsLocation.NewsInfographics,
        })}
        name={NEWS_TABS.Infographics}
        options={{ tabBarLabel: t('news.infographics') }}
      />
    </Tab.Navigator>
  );
}
