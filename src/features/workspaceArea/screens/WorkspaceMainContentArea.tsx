import { useIsFocused } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';

import { guardScreen } from '@/components/screen/guardScreen';
import { headerStyleCreator } from '@/components/screen/stackHeaderStyles';
import { useHeaderSetting } from '@/components/screen/useHeaderSetting';
import { SheetNavigation } from '@/components/sheets/SheetNavigation';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import { leavePrice, workspaceScreens } from '@/features/workspace/leavePrice';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import { WS_NAV } from '@/hub/names';
import type { RootNavigation } from '@/hub/NavigationService';
import type { RouteList, ScreenProps } from '@/hub/routes';

import { WorkspaceBottomMenu } from '../components/bottomMenu/WorkspaceBottomMenu';
import { MultiViewMain } from '../components/cards/MultiViewMain';
import { ExpandedViewMain } from '../components/expanded/ExpandedViewMain';
import { type ContentAreaProps, useOpenContainer, useWidgetLists } from './useContentArea';

declare module '@/hub/routes' {
  interface RouteParams {
    [WS_NAV.WorkspaceList]: undefined;
    [WS_NAV.WorkspaceCarousel]: undefined;
  }
}

const Stack = createStackNavigator<RouteList>();

/** The open page: a stack of its own with the cards, the full view and a price profile. */
export function WorkspaceMainContentArea({ activeWorkspaceId, ...menu }: ContentAreaProps) {
  const [stack, setStack] = useState<RootNavigation | null>(null);
  const [isOnCards, setOnCards] = useState(true);
  const showFullView = () =>
    stack?.navigate<string>(WS_NAV.WorkspaceCarousel, undefined, { pop: true });
  const open = useOpenContainer(showFullView);
  // A price that is open covers the new widget, which is the active one.
  useTopic('multiview_scroll_to_bottom', () => leavePrice(showFullView), !isOnCards);
  useWidgetLists();

  const saveStack = (screens: RootNavigation | null) => {
    workspaceScreens.current = screens;
    setStack(screens);
  };

  return (
    <>
      <SheetNavigation onStateChange={(state) => setOnCards(!state?.index)} ref={saveStack}>
        <WorkspaceStack />
      </SheetNavigation>
      {!!activeWorkspaceId && (
        <WorkspaceBottomMenu
          {...menu}
          isOverFullView={!isOnCards}
          onOpenContainer={(id, index) => leavePrice(() => open(id, index))}
        />
      )}
    </>
  );
}

function WorkspaceStack() {
  const { header } = useThemeStyle(headerStyleCreator);
  const setting = { ...useHeaderSetting(), isTab: false };

  return (
    <Stack.Navigator
      screenLayout={guardScreen}
      screenOptions={{
        animation: 'none',
        headerShown: false,
        headerStyle: header,
        cardShadowEnabled: false,
        cardOverlayEnabled: false,
        cardStyle: { flex: 1, backgroundColor: setting.colors.background },
      }}
    >
      <Stack.Screen component={ListRoute} name={WS_NAV.WorkspaceList} />
      <Stack.Screen component={CarouselRoute} name={WS_NAV.WorkspaceCarousel} />
      <Stack.Screen
        getComponent={() => PriceProfileNavigator}
        initialParams={{ ppFromWs: true }}
        name={WS_NAV.WatchlistPriceProfile}
        options={({ route, navigation }) => ({
          ...getPriceProfileOptions({ ...setting, route, navigation }),
          headerShown: true,
          headerShadowVisible: false,
          // The screen already keeps clear of the top edge.
          headerStatusBarHeight: 0,
        })}
      />
    </Stack.Navigator>
  );
}

function ListRoute({ navigation }: ScreenProps<typeof WS_NAV.WorkspaceList>) {
  const open = useOpenContainer(() => navigation.navigate(WS_NAV.WorkspaceCarousel));
  return <MultiViewMain isListFocused={useIsFocused()} onOpen={open} />;
}

function CarouselRoute({ navigation }: ScreenProps<typeof WS_NAV.WorkspaceCarousel>) {
  return <ExpandedViewMain navigation={navigation} onClose={() => navigation.goBack()} />;
}
