import { NewCalculationScreen } from '@/features/calculations/components/NewCalculationScreen';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import type { SEARCH_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import type { PriceSymbol } from '@/records/prices/types';

declare module '@/hub/routes' {
  interface RouteParams {
    [SEARCH_ROUTES.SearchNewCalculation]: { data: readonly PriceSymbol[]; type: 'searchPrices' };
  }
}

/** A new calculation of the prices that were found. */
export function SearchNewCalculation({
  route,
}: ScreenProps<typeof SEARCH_ROUTES.SearchNewCalculation>) {
  return (
    <NewCalculationScreen
      {...route.params}
      getLabel={(item) => item.Description}
      renderRow={(item) => <SymbolItemContainer item={item} />}
    />
  );
}
