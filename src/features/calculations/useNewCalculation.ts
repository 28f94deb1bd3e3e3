import { showSavedNotice } from './showSavedNotice';

export type Pickable = { Symbol?: string; shortKey?: string };

/** The rows from which a new calculation is made: prices of a search, or series of a template. */
export const useNewCalculation = ({ type }: { type?: string }) => ({
  /** What a calculation calls a row. */
  checkForType: (item: Pickable | undefined) =>
    (type === 'searchPrices' ? item?.Symbol : item?.shortKey) ?? '',
  // A sheet that closes takes every notice along.
  showCalcMessage: () => void setTimeout(() => showSavedNotice()),
});
