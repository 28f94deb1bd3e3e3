import { StyleSheet, View } from 'react-native';

import { DropDown } from '@/components/inputs/DropDown';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import type { SubDashboard } from '../service';

type DashboardSelectDropDownProps = {
  dashboards: readonly SubDashboard[];
  /** The index of the one that is shown. */
  index: number;
  handleChangeDashboard: (index: number) => void;
};

/** Lets the user choose among the reports of a tab, if there are several. */
export function DashboardSelectDropDown({
  dashboards,
  index,
  handleChangeDashboard,
}: DashboardSelectDropDownProps) {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const isNarrow = isLandScape && !isTablet;
  if (dashboards.length < 2) return null;

  return (
    <View style={isNarrow ? styles.narrowChoice : styles.choice}>
      <DropDown
        containerStyle={[styles.field, !isNarrow && styles.fullField]}
        defaultValue={index}
        isNarrow={isNarrow}
        items={dashboards.map(({ Name }, value) => ({ label: Name, value }))}
        label={t('bookmarksTab.tabLabels.bookmark/dashboards')}
        listMode={isIOS ? 'FLATLIST' : 'MODAL'}
        onSetValue={handleChangeDashboard}
      />
    </View>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  choice: { height: 8 * step },
  narrowChoice: { height: 6 * step },
  fullField: { height: 6 * step },
  field: { marginVertical: 0, marginTop: step },
});
