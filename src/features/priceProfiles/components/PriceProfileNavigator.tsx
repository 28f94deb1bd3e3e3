import { TabActions, useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { lazyTabScreen, tabScreen } from '@/components/screen/tabScreen';
import { LoadType } from '@/constants/contentEnums';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { fetchPriceProfile, renewPriceProfile } from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { useChartSummary } from '@/features/prices/useChartSummary';
import type { PriceProfileItem, SymbolArticles } from '@/features/prices/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { type MAIN_ROUTES, PRICE_PROFILE_TABS } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';
import { getUserFlags } from '@/store/user/selectors';

import { useLivePrice } from '../useLivePrice';
import { Commentary, PortCommentary, SubscriberNotes } from './articleTabs';
import { Chart } from './Chart';
import { Details } from './Details';
import type { ProfileTab, ProfileTabParams } from './profileParams';
import { ProfileSummary } from './ProfileSummary';
import { Rationale } from './Rationale';
import { VisitContext } from './useProfileInsets';

const Tab = createTopTabNavigator();

const listTabs: readonly string[] = [
  PRICE_PROFILE_TABS.Commentary,
  PRICE_PROFILE_TABS.PortCommentary,
  PRICE_PROFILE_TABS.SubscriberNotes,
];

const isFirstLoad = ({ loadType, data }: SymbolArticles) =>
  loadType === LoadType.Load && data.length === 0;

/** A list that could not be loaded has a tab, too: there the reader learns of it and can retry. */
const hasTab = ({ data, error }: SymbolArticles) => data.length > 0 || Boolean(error);

/** If the commentary was requested but is empty, the tab closest to it opens. */
function getInitialTab(asked: string | undefined, profile: PriceProfileItem): ProfileTab {
  const { Summary: summary, Commentary: commentary } = PRICE_PROFILE_TABS;
  if (asked !== commentary) return summary;
  if (hasTab(profile.marketCommentary)) return commentary;
  if (profile.symbolRationale) return PRICE_PROFILE_TABS.Rationale;
  if (hasTab(profile.subscriberNotes)) return PRICE_PROFILE_TABS.SubscriberNotes;
  return hasTab(profile.portCommentary) ? PRICE_PROFILE_TABS.PortCommentary : summary;
}

type PriceProfileProps = ScreenProps<typeof MAIN_ROUTES.PriceProfile>;

/** The profile of a price symbol. Its tabs appear if they have something to show. */
export function PriceProfileNavigator(props: PriceProfileProps) {
  // The route can be opened again with another price while the screen is there.
  return <PriceProfile key={props.route.params.id} {...props} />;
}

function PriceProfile({ route, navigation }: PriceProfileProps) {
  const { params } = route;
  const { id, gridId, location, locationName, ppFromWs = false } = params;
  const colors = useAppColors();
  const dispatch = useDispatch();
  const [, isImportantForAccessibility] = useAccessibility();

  const selectors = createPriceProfileSelectors(id);
  const profile = useSelector(selectors.getItemById);
  const { symbolMetadata } = useSelector(selectors.getCachedPriceProfileData);

  const articlesFirst = params.initialRoute === PRICE_PROFILE_TABS.Commentary;
  const load = () => {
    const visit = { gridId, location, locationName };
    dispatch(fetchPriceProfile({ id, loadType: LoadType.Load, articlesFirst, ...visit }));
    dispatch(fetchBookmarks());
  };
  const open = useEffectEvent(() => {
    load();
    const tabs = navigation.getState().routes.find(({ key }) => key === route.key)?.state;
    if (!tabs?.key) return;
    const first = getInitialTab(params.initialRoute, profile);
    navigation.dispatch({ ...TabActions.jumpTo(first), target: tabs.key });
  });
  // An alert can open a price whose profile is open already, and the user expects its new value.
  useEffect(() => open(), [params]);

  useLivePrice({
    symbol: symbolMetadata?.Symbol ?? id,
    isShown: useIsFocused(),
    onChange: () => dispatch(renewPriceProfile({ id })),
    onMissed: () => dispatch(renewPriceProfile({ id, withArticles: true })),
  });

  // Whether there is a commentary decides which tab a reader who has asked for it gets.
  const isTabUnknown =
    articlesFirst && (isFirstLoad(profile.marketCommentary) || isFirstLoad(profile.portCommentary));
  const isLoading = profile.loadType !== LoadType.Idle || isTabUnknown;

  // What an earlier visit has left waits for the first answer. From then on the tabs stay, although
  // the price is read again when it is pulled, and when another screen opens it: the chart holds
  // what the user has added to it.
  const [stored] = useState(profile);
  const [isOpen, setIsOpen] = useState(false);
  if (!isOpen && !isLoading && symbolMetadata && profile !== stored) setIsOpen(true);

  let content = null;
  if (isOpen && symbolMetadata) {
    content = (
      <ProfileTabs
        params={{
          priceProfileId: id,
          ppFromWs,
          handleLoadPriceProfile: load,
        }}
        initialRoute={params.initialRoute}
        profile={profile}
      />
    );
  } else if (isLoading || symbolMetadata) {
    content = <Loader style={styles.fill} />;
  } else if (profile.error) {
    content = <Error isRecord error={profile.error} onRetry={load} testId="price-profile-error" />;
  }

  return (
    <View
      importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
      style={[styles.fill, clippedStyle, { backgroundColor: colors.background }]}
    >
      <VisitContext value={params}>{content}</VisitContext>
    </View>
  );
}

/** Later data adds more tabs, which must not delay the price. None goes from under its reader. */
function useHasTab(list: SymbolArticles) {
  const [isShown, setIsShown] = useState(false);
  if (!isShown && hasTab(list)) setIsShown(true);
  return useDeferredValue(isShown);
}

type ProfileTabsProps = {
  /** The params of every tab. */
  params: ProfileTabParams & {
    handleLoadPriceProfile: () => void;
    ppFromWs: boolean;
  };
  initialRoute?: string;
  profile: PriceProfileItem;
};

function ProfileTabs({ params, initialRoute, profile }: ProfileTabsProps) {
  const { isTablet } = useTabletContext();
  const { hasAdvancedCharting } = useSelector(getUserFlags);
  const chart = useChartSummary(params.priceProfileId);
  const hasChart = useDeferredValue(hasAdvancedCharting && (!chart.isEmpty || chart.isGifted));
  const hasCommentary = useHasTab(profile.marketCommentary);
  const hasPortCommentary = useHasTab(profile.portCommentary);
  const hasNotes = useHasTab(profile.subscriberNotes);
  const { resetAnimatedValues } = usePriceProfileHeaderAnimation();
  const { resetAnimatedValues: resetMainHeader } = useHeaderAnimation();
  const [initialTab] = useState(() => getInitialTab(initialRoute, profile));
  const [currentTab, setCurrentTab] = useState<string>(initialTab);
  const [isSwipeable, setSwipeable] = useState(true);

  const reset = useEffectEvent(() => {
    resetAnimatedValues();
    resetMainHeader();
  });
  useEffect(() => () => reset(), []);

  const { symbolRationale } = profile;
  const tab = (name: ProfileTab, screen: ReturnType<typeof tabScreen>) => (
    <Tab.Screen
      {...screen}
      name={name}
      options={{ tabBarLabel: t(`priceProfile.tabLabels.${name}`) }}
    />
  );

  return (
    <Tab.Navigator
      initialRouteName={initialTab}
      screenListeners={{
        state: ({ data: { state } }) => {
          resetAnimatedValues();
          setCurrentTab(state.routes[state.index]?.name ?? initialTab);
        },
      }}
      screenOptions={{
        lazy: true,
        swipeEnabled: isSwipeable,
        sceneStyle: { backgroundColor: 'transparent' },
      }}
      tabBar={(props) => (
        <TabBar
          {...props}
          autoFocus
          isAnimated={!params.ppFromWs && listTabs.includes(currentTab)}
          isPriceProfile={!params.ppFromWs}
        />
      )}
    >
      {tab(PRICE_PROFILE_TABS.Summary, tabScreen(ProfileSummary, params))}
      {!isTablet && tab(PRICE_PROFILE_TABS.Details, lazyTabScreen(Details, params))}
      {hasChart && tab(PRICE_PROFILE_TABS.Chart, tabScreen(Chart, { ...params, setSwipeable }))}
      {symbolRationale && tab(PRICE_PROFILE_TABS.Rationale, lazyTabScreen(Rationale, params))}
      {hasCommentary && tab(PRICE_PROFILE_TABS.Commentary, tabScreen(Commentary, params))}
      {hasPortCommentary &&
        tab(PRICE_PROFILE_TABS.PortCommentary, tabScreen(PortCommentary, params))}
      {hasNotes && tab(PRICE_PROFILE_TABS.SubscriberNotes, tabScreen(SubscriberNotes, params))}
    </Tab.Navigator>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
