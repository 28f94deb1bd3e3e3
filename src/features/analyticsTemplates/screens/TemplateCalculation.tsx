import type { AnalyticsSeries, Template } from '@/features/analytics/types';
import { NewCalculationScreen } from '@/features/calculations/components/NewCalculationScreen';
import type { MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';

import { AnalyticTemplateDataItem } from '../components/AnalyticTemplateDataItem';
import { describeSeries, getRowTitle, joinFields } from '../rowTexts';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.NewCalculation]: Template & { title?: string; data?: readonly AnalyticsSeries[] };
  }
}

/** A new calculation of the series of a template. */
export function TemplateCalculation({
  route: {
    params: { data, sector, dataType },
  },
}: ScreenProps<typeof MENU_ROUTES.NewCalculation>) {
  return (
    <NewCalculationScreen
      data={data}
      getLabel={(item) => joinFields([getRowTitle(item, dataType), describeSeries(item, dataType)])}
      renderRow={(item) => (
        <AnalyticTemplateDataItem isChartMode dataType={dataType} item={item} sector={sector} />
      )}
    />
  );
}
