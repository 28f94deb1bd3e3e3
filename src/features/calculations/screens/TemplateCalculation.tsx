import { Text } from '@/components/text/Text';
import type { MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';

import { NewCalculationScreen } from '../components/NewCalculationScreen';

type Row = { shortKey?: string; mediumDescription?: string };

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.NewCalculation]:
      { title?: string; data?: readonly Row[]; sector?: string; dataType?: string } | undefined;
  }
}

/** A new calculation of the series of an analytics template. */
export function TemplateCalculation({ route }: ScreenProps<typeof MENU_ROUTES.NewCalculation>) {
  return (
    <NewCalculationScreen
      data={route.params?.data}
      getLabel={(item) => item.mediumDescription}
      renderRow={(item) => <Text>{item.mediumDescription}</Text>}
    />
  );
}
