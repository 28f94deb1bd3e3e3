import { useSelector } from 'react-redux';

import { createPriceProfileSelectors } from '@/features/prices/selectors';

/** The profile of a symbol, as far as it has been loaded. */
export const usePriceProfile = (id: string) =>
  useSelector(createPriceProfileSelectors(id).getItemById);
