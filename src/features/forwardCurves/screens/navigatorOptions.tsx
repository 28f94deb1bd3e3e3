import { useSelector } from 'react-redux';

import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ChartBackButton } from '@/features/charts/components/ChartBackButton';
import { FORWARD_CURVE_TABS, MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';

import { getActiveTabName } from '../selectors';
import { resetSymbolStates } from '../slice';
import { ContractsTopMenu, ForwardCurvesTopMenu, type MenuProps } from './headerMenus';

function ActiveTabMenu(props: MenuProps) {
  const isOnContracts = useSelector(getActiveTabName) === FORWARD_CURVE_TABS.Contracts;
  return isOnContracts ? <ContractsTopMenu {...props} /> : <ForwardCurvesTopMenu {...props} />;
}

function ForwardCurvesBackButton({ isOnGrid }: MenuProps) {
  return <ChartBackButton isOnGrid={isOnGrid} reset={resetSymbolStates} />;
}

/** The header of both tabs and of their grid. */
export function navigatorOptions({ route }: { route: { name: string } }): HeaderOptions {
  const isOnGrid = route.name === MAIN_ROUTES.HistoricalData_ForwardCurve;
  return {
    headerTitle: () => <CustomHeaderTitle isNarrow title={t('forwardCurve.title')} />,
    headerLeft: () => <ForwardCurvesBackButton isOnGrid={isOnGrid} />,
    headerRight: () => <ActiveTabMenu isOnGrid={isOnGrid} />,
  };
}
