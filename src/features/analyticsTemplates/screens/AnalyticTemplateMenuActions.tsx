import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { analyticsTemplateTopMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import { ChartPickerExit } from '@/components/screen/ChartPickerBar';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { AppConstants } from '@/constants/appConstants';
import { setAnalyticsHeader, setMenuAction } from '@/features/analytics/actions';
import { asSeriesList } from '@/features/analytics/rules/series';
import { type AnalyticsRoot, getTemplateState } from '@/features/analytics/selectors';
import { getId } from '@/features/analytics/slice';
import { AnalyticMenuAction } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import { MapTabRightActions } from '@/features/maps/components/MapTabRightActions';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useAppColors } from '@/hooks/useAppColors';
import { ANALYTICS_TEMPLATE_TABS, MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { DataChartSwitch } from '../components/DataChartSwitch';
import { AnalyticsTemplateTopMenuOptions } from '../menus/AnalyticsTemplateTopMenuOptions';
import { getRiskMapInfo } from '../riskMap';
import { getMenuTitle } from '../titles';

type AnalyticTemplateMenuActionsProps = {
  template: Template;
  /** The right slot of the header. */
  isDone?: boolean;
};

/** One side of the header of a template. */
export function AnalyticTemplateMenuActions({
  template,
  isDone = false,
}: AnalyticTemplateMenuActionsProps) {
  const dispatch = useDispatch();
  const { isLandScape } = useOrientationContext();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isHeaderShow = useSelector(selector.isHeaderShow);
  const isChart = useSelector(selector.isActiveTab) === ANALYTICS_TEMPLATE_TABS.AnalyticsChart;
  const isMap = useSelector(selector.getSelectedTab) === AppConstants.MAP;
  const hasFilters = Boolean(useSelector(selector.filterData)?.length);

  if (isHeaderShow === false) {
    const leave = () => {
      dispatch(
        setMenuAction({
          ...template,
          isMenuAction: isDone ? AnalyticMenuAction.update : AnalyticMenuAction.cancel,
        }),
      );
      dispatch(setAnalyticsHeader({ ...template, isHeaderShow: true }));
    };
    return (
      <ChartPickerExit area="analyticsTemplate" name={isDone ? 'done' : 'cancel'} onPress={leave} />
    );
  }
  if (!isDone) return <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />;
  if (isMap) return <MapTabRightActions {...getRiskMapInfo(template)} />;

  return (
    <View style={styles.row}>
      {isLandScape && isChart && <DataChartSwitch isInHeader template={template} />}
      {hasFilters && <TopMenuButton template={template} />}
    </View>
  );
}

function TopMenuButton({ template }: { template: Template }) {
  const { sector, dataType } = template;
  const dispatch = useDispatch();
  const colors = useAppColors();
  const [, isWithinReach] = useAccessibility();
  const store = useStore<AnalyticsRoot>();
  const { isFavorited, handleFavorites } = useFavorites({
    id: getId(template),
    route: MENU_ROUTES.AnalyticsTemplate,
  });

  const toggleFavorite = () =>
    handleFavorites({
      name: getMenuTitle(dataType),
      routeParams: { dataType, serviceLine: sector, subName: 'Fundamental' },
      isFromScreen: MENU_ROUTES.AnalyticsResearch,
    });

  const openCalculation = () => {
    NavigationService.getOverlayManager()?.hide();
    // The rows may have been loaded after the menu was opened.
    const { searchData, laterRows = [] } =
      getTemplateState(store.getState(), getId(template)) ?? {};
    NavigationService.navigate(MENU_ROUTES.NewCalculation, {
      ...template,
      // That list reads no further pages, on which the later series have their first values.
      data: asSeriesList([...(searchData?.results ?? []), ...laterRows]),
    });
  };

  const openOptions = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PriceForcastOptionsFilter,
      params: { ...template, title: t('analyticsTemplate.contextMenuOption.options') },
    });

  const openMenu = () =>
    showContextMenu(AnalyticsTemplateTopMenuOptions, {
      actionItems: analyticsTemplateTopMenuActions,
      dataType,
      isFavorited,
      bookmarkLabel: isFavorited ? 'removeBookmark' : 'addBookmark',
      onExportData: () =>
        dispatch(setMenuAction({ ...template, isMenuAction: AnalyticMenuAction.download })),
      onAddRemoveBookmark: toggleFavorite,
      handleCalculationPress: openCalculation,
      onOptionsPress: openOptions,
    });

  return (
    <Icon
      accessibilityLabel="actions"
      color={colors.link}
      containerStyle={styles.menu}
      hitSlop={metrics.hitSlopExtraSmall}
      importantForAccessibility={isWithinReach ? 'auto' : 'no-hide-descendants'}
      name="Tavrin/context_fill_icon"
      onPress={openMenu}
      size={20}
      testId="analytics-template-context-menu-button"
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  menu: { marginHorizontal: 2 * metrics.gridStep },
});
