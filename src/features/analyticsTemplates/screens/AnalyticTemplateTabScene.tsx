import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { KeptView } from '@/components/screen/KeptView';
import { TabBar } from '@/components/screen/TabBar';
import { AppConstants } from '@/constants/appConstants';
import {
  clearAnalyticsGridData,
  modifyTabAction,
  setSelectedTab,
} from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { AnalyticsTemplateTab, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { getSector } from '@/features/commodityMenu/sectors';
import { GeoMapsContainer } from '@/features/maps/components/GeoMapsContainer';
import { clearMapLayersData } from '@/features/maps/slice';
import { useUnlockOrientationIfVisible } from '@/hooks/device/useUnlockOrientationIfVisible';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useAppColors } from '@/hooks/useAppColors';
import { type MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';
import { isChinaUser } from '@/store/user/selectors';
import { convertToPascal } from '@/utils/texts';

import { getRiskMapInfo } from '../riskMap';
import { getDataTypeTitle } from '../titles';
import { AnalyticTemplateMenuActions } from './AnalyticTemplateMenuActions';
import { AnalyticTemplateScreen } from './AnalyticTemplateScreen';

export type AnalyticsTemplateParams = { serviceLine: string; dataType: string; title?: string };

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.AnalyticsTemplate]: AnalyticsTemplateParams;
  }
}

type Route = typeof MENU_ROUTES.AnalyticsTemplate;

const toTemplate = ({ serviceLine, dataType }: AnalyticsTemplateParams): Template => ({
  sector: getSector(serviceLine),
  dataType,
});

export function getOptions(input: HeaderInput<Route>) {
  const { params } = input.route;
  const template = toTemplate(params);
  return createHeaderOptions(input, {
    title: params.title || getDataTypeTitle(params.dataType),
    left: <AnalyticTemplateMenuActions template={template} />,
    right: <AnalyticTemplateMenuActions isDone template={template} />,
  });
}

/** The screen of one data type of one sector. Its state is removed when it closes. */
export function AnalyticTemplateTabScene({ route }: ScreenProps<Route>) {
  const template = toTemplate(route.params);
  return <TemplateTabs key={getId(template)} {...template} />;
}

/**
 * Creates the tabs of the template, again if another template has removed them, and removes them at
 * the end.
 */
function useTabList({ sector, dataType }: Template) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId({ sector, dataType }));
  const tabs = useSelector(selector.tabList) ?? [];
  const isRisk = dataType === ANALYTICS_DATA_TYPES.CrudeSupplyRisk;
  const hasMap = !useSelector(isChinaUser) && isRisk;
  const hasTabs = tabs.length > 0;

  useEffect(() => {
    if (isRisk) dispatch(clearMapLayersData());
    return () => {
      dispatch(clearAnalyticsGridData({ sector, dataType }));
      if (isRisk) dispatch(clearMapLayersData());
    };
  }, [dispatch, sector, dataType, isRisk]);

  useEffect(() => {
    if (hasTabs) return;
    const first = t('analyticsTemplate.fnContextMenuOption.other', {
      tabName: convertToPascal(dataType),
    });
    const modifyAction = [first, ...(hasMap ? [AppConstants.MAP] : [])].map((name) => ({
      actionType: 'add' as const,
      item: { name, editable: false },
    }));
    dispatch(setSelectedTab({ sector, dataType, tabName: dataType }));
    dispatch(modifyTabAction({ sector, dataType, modifyAction }));
  }, [dispatch, sector, dataType, hasTabs, hasMap]);

  return tabs;
}

function askToDeleteTab(onDelete: () => void) {
  const type = ActionButtonType.Danger;
  NavigationService.getOverlayManager()?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t('analyticsTemplate.deleteTabDialog.title'),
      message: t('analyticsTemplate.deleteTabDialog.message'),
      actions: [
        {
          testId: 'btn-cancel-tab',
          title: t('analyticsTemplate.deleteTabDialog.btnCancel'),
          use: ActionButtonUse.Secondary,
          type,
        },
        {
          testId: 'btn-delete-tab',
          title: t('analyticsTemplate.deleteTabDialog.btnDelete'),
          type,
          onPress: onDelete,
        },
      ],
    },
  });
}

const isMap = ({ name }: AnalyticsTemplateTab) => name === AppConstants.MAP;

function TemplateTabs({ sector, dataType }: Template) {
  const [template] = useState({ sector, dataType });
  const dispatch = useDispatch();
  const colors = useAppColors();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isHeaderShow = useSelector(selector.isHeaderShow);
  const selectedTab = useSelector(selector.getSelectedTab);
  const barsHeight = useHeaderHeight({ joinsBars: true });
  const tabs = useTabList(template);
  useUnlockOrientationIfVisible(true);

  const index = Math.max(
    0,
    tabs.findIndex(({ name }) => name === selectedTab),
  );
  // The tabs derive their animations from it.
  const position = useMemo(() => new Animated.Value(index), [index]);

  // Drawn after the screen itself and in pieces, so that the screen opens at once.
  const isReady = useDeferredValue(tabs.length > 0, false);

  if (!isReady || tabs.length === 0) return null;

  const show = (key: string) => {
    resetHeaderAnimation();
    dispatch(
      setSelectedTab({
        ...template,
        tabName: tabs.find((tab) => tab.key === key)?.name ?? dataType,
      }),
    );
  };
  const close = (key: string) =>
    askToDeleteTab(() =>
      dispatch(
        modifyTabAction({ ...template, modifyAction: [{ actionType: 'remove', item: { key } }] }),
      ),
    );

  const renderScene = (tab: AnalyticsTemplateTab) =>
    isMap(tab) ? (
      <View style={[styles.fill, { marginTop: barsHeight }]}>
        <GeoMapsContainer containerInfo={getRiskMapInfo(template)} />
      </View>
    ) : (
      <AnalyticTemplateScreen isFunAvail={tab.editable} template={template} />
    );

  return (
    <View style={[styles.fill, clippedStyle, { backgroundColor: colors.background }]}>
      {isHeaderShow && (
        <TabBar
          closeFun={close}
          isCenterAlign={false}
          jumpTo={show}
          position={position}
          state={{
            index,
            routes: tabs.map((tab) =>
              isMap(tab) ? tab : { ...tab, name: getDataTypeTitle(dataType) },
            ),
          }}
          testID="analytics-template-tab-bar"
        />
      )}
      <View style={styles.fill}>
        {tabs.map((tab, place) => (
          <KeptView key={tab.key} isShown={place === index}>
            {renderScene(tab)}
          </KeptView>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
