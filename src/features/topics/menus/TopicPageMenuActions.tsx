import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { BackButton } from '@/components/screen/BackButton';
import { ChartPickerExit } from '@/components/screen/ChartPickerBar';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useCurrentRouteName } from '@/hooks/useCurrentRouteName';
import { MAIN_ROUTES, TOPIC_PAGE_TABS } from '@/hub/names';
import { getBooleanValue, getStringValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { setChartSelectorState } from '../actions';
import { getId } from '../helpers';
import type { TopicPageParams } from '../components/topicParams';
import { getChartSelectorState } from '../selectors';
import { ChartSelectorState } from '../types';

type TopicPageMenuActionsProps = {
  params: TopicPageParams;
  /** The right slot of the header. */
  isDone?: boolean;
};

export const getDisplayOption = getStringValue(SettingsKeys.topicPageDisplayOptions, 'default');
const isFullScreenTable = getBooleanValue(SettingsKeys.fullScreenTable);

/** One side of the header of a topic page. */
export function TopicPageMenuActions({ params, isDone = false }: TopicPageMenuActionsProps) {
  const { serviceline, commodity } = params;
  const id = getId(params);
  const dispatch = useDispatch();
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const pickerState = useSelector(getChartSelectorState(id));
  const isFullScreen = useSelector(isFullScreenTable);
  const isTable = useSelector(getDisplayOption) === 'table';
  const isPricesRoute = useCurrentRouteName() === TOPIC_PAGE_TABS.Prices;

  if (pickerState === ChartSelectorState.on) {
    // On a phone, the grid has its own bar with both buttons.
    if (!isTablet && !isPortrait) return null;
    const name = isDone ? 'done' : 'cancel';
    const value = isDone ? ChartSelectorState.apply : ChartSelectorState.off;
    return (
      <ChartPickerExit
        area="topicPage"
        name={name}
        onPress={() => dispatch(setChartSelectorState({ id, value }))}
      />
    );
  }

  const isOff = pickerState === ChartSelectorState.off;
  if (!isDone && isOff && !isFullScreen) return <BackButton />;

  return (
    <View style={styles.row}>
      <FavoritePageIcon
        id={id}
        name={serviceline}
        route={MAIN_ROUTES.TopicPage}
        routeParams={{ ...params, Title: commodity }}
        subName={commodity}
        title={commodity}
      />
      {isDone && isTablet && isTable && isPricesRoute && isOff && (
        <Icon
          accessibilityLabel={isFullScreen ? 'reduce' : 'expand'}
          color={colors.label}
          containerStyle={styles.expand}
          name={isFullScreen ? 'Tavrin/reduce' : 'Tavrin/expand'}
          onPress={() =>
            dispatch(setValue({ key: SettingsKeys.fullScreenTable, value: !isFullScreen }))
          }
          size={24}
          testId="table-expand-icon"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  expand: { marginRight: 2 * metrics.gridStep },
});
