import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { DropDown } from '@/components/inputs/DropDown';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import type { DashboardTab, SubDashboard } from '../service';
import { PowerBIDashboardScreen } from './PowerBIDashboardScreen';

/** Only the tab in front holds reports, each of which is a web view; it opens on its first. */
export function PowerBITab({ tab }: { tab: DashboardTab }) {
  const isFocused = useIsFocused();
  const paddingTop = useHeaderHeight();
  if (!isFocused) return <Loader style={styles.fill} />;

  return (
    <View style={[styles.fill, { paddingTop }]}>
      <PowerBIDashboardScreen place={tab} title={tab.Name} />
      <SubDashboards dashboards={tab.SubTabs} />
    </View>
  );
}

function SubDashboards({ dashboards }: { dashboards: readonly SubDashboard[] }) {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const [index, setIndex] = useState(0);
  const isNarrow = isLandScape && !isTablet;
  const chosen = dashboards[index];

  return (
    <>
      {dashboards.length > 1 && (
        <View style={isNarrow ? styles.narrowChoice : styles.choice}>
          <DropDown
            containerStyle={[styles.field, !isNarrow && styles.fullField]}
            defaultValue={index}
            isNarrow={isNarrow}
            items={dashboards.map(({ Name }, value) => ({ label: Name, value }))}
            listMode={isIOS ? 'FLATLIST' : 'MODAL'}
            onSetValue={setIndex}
          />
        </View>
      )}
      <PowerBIDashboardScreen place={chosen} title={chosen?.Name ?? ''} />
    </>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  choice: { height: 8 * step },
  narrowChoice: { height: 6 * step },
  fullField: { height: 6 * step },
  field: { marginVertical: 0, marginTop: step },
});
