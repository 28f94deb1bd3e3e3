import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { checkAlert } from '@/features/alerts/slice';
import type { AlertList } from '@/features/alerts/types';
import { useListAlert } from '@/features/alerts/useListAlert';
import {
  fetchBookmarkedDashboards,
  isSavedDashboards,
  toggleBookmarkDashboards,
} from '@/features/bookmarks/dashboards/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

export type DashboardParams = {
  Title: string;
  /** The name and the link under which it is saved. */
  bookmarkName: string;
  url?: string;
};

type DashboardRightActionsProps = {
  params: DashboardParams;
  /** Offers the alert for refinery outages. */
  hasAlert?: boolean;
};

/** The buttons in the header of a dashboard. */
export function DashboardRightActions({ params, hasAlert = false }: DashboardRightActionsProps) {
  const { Title, bookmarkName: name, url = '' } = params;
  const dispatch = useDispatch();
  const colors = useAppColors();
  const isSaved = Boolean(useSelector(isSavedDashboards(url)));

  useEffect(() => void dispatch(fetchBookmarkedDashboards()), [dispatch]);

  return (
    <View style={styles.row}>
      {hasAlert && <OutageBell />}
      {!!url && (
        <BookmarkIcon
          color={isSaved ? colors.accent : colors.link}
          containerStyle={styles.button}
          isActive={isSaved}
          onPress={() => dispatch(toggleBookmarkDashboards({ name, url }))}
          testId="bookmark-button"
          title={Title}
        />
      )}
    </View>
  );
}

const outages: AlertList = { from: 'outages' };
const readOutages = () => outages;

function OutageBell() {
  const dispatch = useDispatch();
  const colors = useAppColors();
  const alert = useListAlert(readOutages);

  useEffect(() => void dispatch(checkAlert(outages)), [dispatch]);

  return (
    <BookmarkIcon
      {...alert}
      accessibilityLabel={alert.isActive ? 'alert' : 'create alert'}
      activeIconName="Tavrin/alert2"
      color={alert.isActive ? colors.accent : colors.link}
      containerStyle={styles.button}
      inactiveIconName="Tavrin/alert"
      testId="powerbi-alert-button"
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginRight: metrics.gridStep },
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
