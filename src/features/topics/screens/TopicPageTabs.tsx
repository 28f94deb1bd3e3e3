/*
 * Turns the parameters of a topic page into its tabs. A visit loads the page into the store and
 * clears it on the frame after it ends; the menu of the service line is looked up alongside. Both
 * results, with the user's rights, go to getTopicTabs, which names the tabs to show. Until there
 * is something to show, an error, a loader or an empty message stands in their place.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { tabScreen } from '@/components/screen/tabScreen';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { useServiceLineTitles } from '@/features/commodityMenu/useServiceLineMenu';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { MAIN_ROUTES, TOPIC_PAGE_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getPageLink } from '@/services/share/pageLinks';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { getUserFlags, isChinaUser } from '@/store/user/selectors';

import { clearTopicPageData, fetchTopicPage } from '../actions';
import { getId } from '../helpers';
import type { TopicPageParams } from '../components/topicParams';
import { ChartSelectorState } from '../types';
import { useTopicPageSelector } from '../useTopicPageSelector';
import { TopicPageChart } from './TopicPageChart';
import { TopicPageCommentary, TopicPageNews } from './TopicPageFeeds';
import { TopicPagePrices } from './TopicPagePrices';
import { TopicPageReports } from './TopicPageReports';
import { getEnabledTopicTabFlags, getTopicTabs } from './topicTabs';

/**
 * Keyed by the names that getTopicTabs returns; a new tab needs an entry here as well. The map
 * lives outside the component, so the screens keep their identity between renders.
 */
const tabScreens = {
  [TOPIC_PAGE_TABS.Prices]: TopicPagePrices,
  [TOPIC_PAGE_TABS.Chart]: TopicPageChart,
  [TOPIC_PAGE_TABS.Commentary]: TopicPageCommentary,
  [TOPIC_PAGE_TABS.News]: TopicPageNews,
  [TOPIC_PAGE_TABS.Reports]: TopicPageReports,
};

/** By page: cancels the clearing after a visit, in case the next one begins before it. */
const pendingClears = new Map<string, () => void>();

/** Loads the page for this visit and clears it afterwards. Returns a function that reloads it. */
function useVisit({ serviceline, commodity, menuServiceLine = '' }: TopicPageParams) {
  const dispatch = useDispatch();
  const load = () => dispatch(fetchTopicPage({ serviceline, commodity, menuServiceLine }));

  // `load` is a new function in each render. As a dependency of the effect it would fetch the page
  // again after every render; the effect event lets the effect call the latest one without listing
  // it.
  const loadFirst = useEffectEvent(load);
  // `void` drops the result of the dispatch, because an effect may return nothing but a cleanup
  // function.
  useEffect(() => void loadFirst(), [serviceline, commodity, menuServiceLine]);

  // The menu's service line is not a dependency: a change of it alone loads the page again but
  // does not clear it.
  useEffect(() => {
    const id = getId({ serviceline, commodity });
    // If the same page was left less than a frame ago, its clearing is still waiting and would
    // wipe the data of this new visit. Leaving and returning at once thus costs no data.
    pendingClears.get(id)?.();
    const clear = () => {
      // Removes the entry first, so a later visit does not try to cancel a clearing that has
      // already run.
      pendingClears.delete(id);
      dispatch(clearTopicPageData({ serviceline, commodity }));
      dispatch(setValue({ key: SettingsKeys.fullScreenTable, value: false }));
    };
    // Stores the function that cancels the scheduled clearing, under the id of the page being
    // left. Another page has another id and does not stop it.
    return () => void pendingClears.set(id, runOnNextFrame(clear));
  }, [dispatch, serviceline, commodity]);

  return load;
}

/** The tabs that the menu of the service line allows; if it cannot be loaded, all. */
function useMenuFlags({ serviceline, commodity, menuServiceLine }: TopicPageParams) {
  const isInChina = useSelector(isChinaUser);
  const menuOwner = menuServiceLine || serviceline;
  const routeParams = { serviceline: menuOwner, commodity };
  // Only the part after the '#' is wanted: a link 'a/b#c/d' gives 'c/d', which is looked up as
  // '#c/d'.
  const [, pageRoute] = getPageLink({ route: MAIN_ROUTES.TopicPage, routeParams }).split('#');
  const { data, isPending, isError } = useServiceLineTitles(menuOwner, `#${pageRoute}`);
  // While the titles are on their way the list is empty and both flags are false, so the article
  // tabs appear only once the menu has answered. After an error both are true, but the user's
  // rights still apply in getTopicTabs.
  const flags = isError
    ? { isNewsTabEnabled: true, isReportsTabEnabled: true }
    : getEnabledTopicTabFlags(data ?? [], isInChina);
  // `isPending` lets the caller tell "no tabs yet" from "no tabs".
  return { ...flags, isPending };
}

/** The prices, the chart, the articles and the reports of one market. */
export function TopicPageTabs(params: TopicPageParams) {
  const { serviceline, commodity } = params;
  const id = getId(params);
  const load = useVisit(params);
  const { isPortrait } = useOrientationContext();
  const [, isReachable] = useAccessibility();

  const { selector } = useTopicPageSelector(id);
  const { isLoaded, hasPrices, error } = useSelector(selector.getLoadState);
  const { showChart } = useSelector(selector.getPageInfo);
  const showNews = useSelector(selector.showNews);
  const isPicking = useSelector(selector.getChartSelectorState) !== ChartSelectorState.off;
  const flags = useSelector(getUserFlags);
  const { isPending, ...menuFlags } = useMenuFlags(params);
  const tabs = getTopicTabs({ ...flags, ...menuFlags, hasPrices, showChart, showNews });

  // The order of the checks matters: an error comes before the loader, as a page that failed to
  // load would otherwise seem to load for ever.
  const renderContent = () => {
    if (error) return <Error error={error} onRetry={load} />;
    // A loaded page without prices may still gain article tabs from the menu, so it waits. With
    // prices there is at least one tab, which is shown at once, and the others join it later.
    if (!isLoaded || (tabs.length === 0 && isPending)) return <Loader style={styles.fill} />;
    if (tabs.length === 0) {
      const title = t('topicPage.prices.emptyTitle');
      return <Empty message="" testId="topic-page-empty" title={title} />;
    }
    // Swiping between tabs works only in portrait, outside the picking mode and away from the
    // chart.
    return (
      <TopTabs hasTabBar={!isPicking}>
        {tabs.map((name) => (
          <TopTab
            key={name}
            {...tabScreen(tabScreens[name], { id, serviceline, commodity })}
            name={name}
            options={{
              tabBarLabel: t(`topicPage.tabLabels.${name}`),
              swipeEnabled: isPortrait && !isPicking && name !== TOPIC_PAGE_TABS.Chart,
            }}
          />
        ))}
      </TopTabs>
    );
  };

  // On Android 'no-hide-descendants' hides this view and everything in it from screen readers.
  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.fill}
    >
      {renderContent()}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
