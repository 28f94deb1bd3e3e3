import { createStackNavigator } from '@react-navigation/stack';

import { guardScreen } from '@/components/screen/guardScreen';
import { SheetNavigation } from '@/components/sheets/SheetNavigation';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { useAppColors } from '@/hooks/useAppColors';
import { type MAIN_ROUTES, WS_NAV } from '@/hub/names';
import type { RouteParams } from '@/hub/routes';

import { ReportsWidgetList } from './ReportsWidgetList';

declare module '@/hub/routes' {
  interface RouteParams {
    [WS_NAV.ReportsArchive]: RouteParams[typeof MAIN_ROUTES.ReportArchives];
  }
}

const Stack = createStackNavigator<
  Pick<RouteParams, typeof WS_NAV.ReportsArchive> & { [WS_NAV.ReportsWidget]: undefined }
>();

/** The reports of one tab, and over them the archive of one report. */
export function ReportsWidgetNavigator(props: WidgetProps) {
  const colors = useAppColors();

  return (
    <SheetNavigation isInFront={props.isActiveWidget}>
      <Stack.Navigator
        screenLayout={guardScreen}
        screenOptions={{
          headerShown: false,
          gestureEnabled: false,
          cardShadowEnabled: false,
          cardOverlayEnabled: false,
          cardStyle: { flex: 1, backgroundColor: colors.background },
        }}
      >
        <Stack.Screen name={WS_NAV.ReportsWidget}>
          {() => <ReportsWidgetList widget={props} />}
        </Stack.Screen>
        <Stack.Screen name={WS_NAV.ReportsArchive}>
          {({ route: { params } }) => (
            <ReportsWidgetList
              archiveName={params?.item?.ReportName || params?.item?.ReportTitle || ''}
              widget={props}
            />
          )}
        </Stack.Screen>
      </Stack.Navigator>
    </SheetNavigation>
  );
}
