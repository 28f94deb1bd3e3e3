import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';

import { DashboardSelectDropDown } from '../components/DashboardSelectDropDown';
import type { DashboardTab, SubDashboard } from '../service';
import { PowerBIDashboardScreen } from './PowerBIDashboardScreen';

/** Each report is a web view, so only the tab in front has them. It opens with its first one. */
export function PowerBITab({ tab }: { tab: DashboardTab }) {
  const isFocused = useIsFocused();
  const paddingTop = useHeaderHeight({ joinsBars: true });
  if (!isFocused) return <Loader style={styles.fill} />;

  return (
    <View style={[styles.fill, { paddingTop }]}>
      <PowerBIDashboardScreen place={tab} title={tab.Name} />
      <SubDashboards dashboards={tab.SubTabs} />
    </View>
  );
}

function SubDashboards({ dashboards }: { dashboards: readonly SubDashboard[] }) {
  const [index, setIndex] = useState(0);
  const chosen = dashboards[index];

  return (
    <>
      <DashboardSelectDropDown
        dashboards={dashboards}
        handleChangeDashboard={setIndex}
        index={index}
      />
      <PowerBIDashboardScreen place={chosen} title={chosen?.Name ?? ''} />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
