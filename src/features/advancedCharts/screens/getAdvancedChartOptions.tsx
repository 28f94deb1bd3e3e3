import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { ChartBackButton } from '@/features/charts/components/ChartBackButton';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';

import { AdvancedChartHeaderMenu } from './AdvancedChartHeaderMenu';

type Input = { route: { name: string }; isScreenReaderEnabled: boolean; isTab: boolean };

/** The header of the chart and of its grid. */
export function getAdvancedChartOptions({
  route,
  isScreenReaderEnabled,
  isTab,
}: Input): HeaderOptions {
  const title = t('mainMenu.advancedCharting');
  const isOnGrid = route.name === MAIN_ROUTES.HistoricalData_AdvanceCharting;
  const back = isTab ? null : <ChartBackButton isOnGrid={isOnGrid} />;
  const menu = <AdvancedChartHeaderMenu isOnGrid={isOnGrid} />;

  if (isScreenReaderEnabled) return { title, headerLeft: () => back, headerRight: () => menu };
  return {
    header: () => (
      <ScreenHeader hasShadow headerLeft={back} headerRight={menu} headerTitle={title} />
    ),
  };
}
