import { showSavedNotice } from './showSavedNotice';

export type Pickable = { Symbol?: string; shortKey?: string };

/** The rows from which a new calculation is made: prices of a search, or series of a template. */
export const useNewCalculation = ({ type }: { type?: string }) => ({
  /** The symbol of a row in a calculation. */
  checkForType: (item: Pickable | undefined) =>
    (type === 'searchPrices' ? item?.Symbol : item?.shortKey) ?? '',
  showCalcMessage: () => showSavedNotice(),
});
