import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { fetchCalculationDetails } from '@/features/charts/actions';
import { useTopic } from '@/hooks/useTopic';

type Commands = {
  addDataSet: () => void;
  addCalculations: (shortKeys: readonly string[]) => void;
};

/**
 * Handles the commands of the widget's menu while `isOn`, and loads the saved calculations for it.
 */
export function useDatasetCommands({ addDataSet, addCalculations }: Commands, isOn: boolean) {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(fetchCalculationDetails());
  }, [dispatch]);

  useTopic('addDataSet', addDataSet, isOn);
  useTopic('update_calculation_to_ws', addCalculations, isOn);
}
