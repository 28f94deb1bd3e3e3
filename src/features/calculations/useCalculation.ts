import { useSelector } from 'react-redux';

import { getCalculationLocalData } from '@/features/charts/selectors';

/** The calculations that are plotted and not saved yet. */
export function useCalculation() {
  return { calculationData: useSelector(getCalculationLocalData) };
}
