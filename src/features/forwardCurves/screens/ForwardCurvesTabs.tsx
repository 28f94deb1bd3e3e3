import { useDispatch } from 'react-redux';

import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { setActiveChartVariant } from '@/features/charts/actions';
import { useChartParams, useChartWork } from '@/features/charts/useChartWork';
import { FORWARD_CURVE_TABS, type MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';

import { type ForwardCurveTab, setActiveTabName } from '../slice';
import { ForwardCurveContracts } from './ForwardCurveContracts';
import { ForwardCurves, type ForwardCurvesParams } from './ForwardCurves';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.ForwardCurvesCharting]: ForwardCurvesParams | undefined;
  }
}

const { ForwardCurves: curvesTab, Contracts: contractsTab } = FORWARD_CURVE_TABS;

const getTab = (name: ForwardCurveTab) => ({
  name,
  options: { tabBarLabel: t(`forwardCurve.tabLabels.${name}`) },
});

const getContentId = ({ curveCode, layout }: ForwardCurvesParams = {}) => curveCode ?? layout?.id;

/** Forward curves, and beside them the histories of their contracts. */
export function ForwardCurvesTabs({
  route,
}: ScreenProps<typeof MAIN_ROUTES.ForwardCurvesCharting>) {
  const dispatch = useDispatch();
  const { shown, count, followWork } = useChartParams(route, getContentId);
  const followContracts = useChartWork(route);

  const onTabChange = (index: number) => {
    const name = index === 0 ? curvesTab : contractsTab;
    dispatch(setActiveTabName(name));
    dispatch(setActiveChartVariant(name));
  };

  return (
    <TopTabs swipeEnabled={isIOS} tabBarProps={{ isAnimated: false, onTabChange }}>
      <TopTab {...getTab(curvesTab)}>
        {() => <ForwardCurves key={count} {...shown} onEvent={followWork} />}
      </TopTab>
      <TopTab {...getTab(contractsTab)}>
        {() => <ForwardCurveContracts onEvent={followContracts} />}
      </TopTab>
    </TopTabs>
  );
}
