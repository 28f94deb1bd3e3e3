import { showSavedNotice } from './showSavedNotice';

export type Pickable = { Symbol?: string; shortKey?: string };

/** The rows from which a new calculation is made: prices of a search, or series of a template. */
export function useNewCalculation<Item extends Pickable>({
  type,
  data = [],
}: {
  type?: string;
  data?: readonly Item[];
}) {
  const checkForType = (item: Pickable) =>
    (type === 'searchPrices' ? item.Symbol : item.shortKey) ?? '';

  return {
    checkForType,
    transFormData: data.map((item) => ({ ...item, key: checkForType(item) })),
    // A sheet that closes takes every notice along.
    showCalcMessage: () => void setTimeout(() => showSavedNotice()),
  };
}
