import { SymbolItem } from '@/features/prices/components/SymbolItem';
import { MAIN_ROUTES } from '@/hub/names';
import type { PriceSymbol } from '@/records/prices/types';

import { navigateFromPush } from '../openFromPush';

type PNPriceViewProps = { item: PriceSymbol; onPress: () => void };

/** The price that a push is about. */
export function PNPriceView({ item, onPress }: PNPriceViewProps) {
  const open = () => {
    const { Symbol: id, Description: description } = item;
    navigateFromPush(MAIN_ROUTES.PriceProfile, { id, description });
    onPress();
  };
  return <SymbolItem item={item} onPress={open} />;
}
