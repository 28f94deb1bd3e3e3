import { StyleSheet, View } from 'react-native';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useLookUp } from '@/hooks/useLookUp';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { uniqueBy } from '@/utils/compare';

import { DashboardPlaceholder } from '../components/DashboardPlaceholder';
import { type DashboardParams, DashboardRightActions } from '../components/DashboardRightActions';
import { getDashboardsStructure } from '../service';
import { PowerBIDashboardScreen } from './PowerBIDashboardScreen';
import { PowerBITab } from './PowerBITab';

type PowerBIRoute = typeof MAIN_ROUTES.PowerBIPage;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.PowerBIPage]: DashboardParams & { dashboardName: string };
  }
}

export const getPowerBIOptions = (input: HeaderInput<PowerBIRoute>) =>
  createHeaderOptions(input, {
    title: input.route.params.Title,
    right: <DashboardRightActions params={input.route.params} />,
  });

/** A dashboard of one report, or of tabs with a report or a choice of reports each. */
function Dashboard({ route }: ScreenProps<PowerBIRoute>) {
  const { dashboardName, Title } = route.params;
  const paddingTop = useHeaderHeight({ isHeader: true });
  const { data, error, refetch } = useLookUp(['powerBIDashboard', dashboardName], () =>
    getDashboardsStructure(dashboardName),
  );
  if (!data)
    return (
      <DashboardPlaceholder
        error={error}
        hasFailed={Boolean(error)}
        onRetry={() => void refetch()}
      />
    );

  const tabs = uniqueBy(data.Tabs, ({ Name }) => Name);
  if (tabs.length === 0) {
    return (
      <View style={[styles.fill, { paddingTop }]}>
        <PowerBIDashboardScreen place={data} title={Title} />
      </View>
    );
  }

  return (
    <TopTabs swipeEnabled={tabs.length > 1}>
      {tabs.map((tab) => (
        // Names from the service must not be taken for routes of the app.
        <TopTab key={tab.Name} name={`powerBI/${tab.Name}`} options={{ tabBarLabel: tab.Name }}>
          {() => <PowerBITab tab={tab} />}
        </TopTab>
      ))}
    </TopTabs>
  );
}

export const PowerBINavigator = SafeAreaViewHOC(Dashboard);

const styles = StyleSheet.create({ fill: { flex: 1 } });
