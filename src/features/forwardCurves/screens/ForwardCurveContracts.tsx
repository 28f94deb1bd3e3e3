import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { AdvancedChartContainer } from '@/features/advancedCharts/components/AdvancedChartContainer';
import type { ChartPageEvent } from '@/features/advancedCharts/pageTypes';

import { loadDefaultContract } from '../loads';
import { anchorSymbol, compareSymbols } from '../selectors';
import { addCurveSymbolToChart } from '../slice';
import { TabContent } from './TabContent';

type ForwardCurveContractsProps = { onEvent: (event: ChartPageEvent) => void };

type ContractsChartProps = ForwardCurveContractsProps & { contract: { name: string } };

function ContractsChart({ contract, onEvent }: ContractsChartProps) {
  const dispatch = useDispatch();
  const compared = useSelector(compareSymbols);
  const isDefault = useSelector(anchorSymbol).name !== contract.name;
  const isFocused = useIsFocused();

  // While hidden it would restore a contract that the user has just removed, or left behind.
  useEffect(() => {
    if (isDefault && isFocused) dispatch(addCurveSymbolToChart(contract.name));
  }, [dispatch, isDefault, isFocused, contract.name]);

  return (
    <AdvancedChartContainer
      chartType="contracts"
      compareSymbols={compared}
      isLoading={isDefault}
      loadLastChart={false}
      onEvent={onEvent}
      symbol={contract}
    />
  );
}

/** The histories of contracts that were chosen on the curves. */
export function ForwardCurveContracts({ onEvent }: ForwardCurveContractsProps) {
  const anchor = useSelector(anchorSymbol);
  // A new function would start a new load, and rebuild the chart.
  const load = useCallback(() => loadDefaultContract(anchor), [anchor]);

  return (
    <TabContent
      onLoad={load}
      renderContent={({ defaultContract }) => (
        <ContractsChart contract={defaultContract} onEvent={onEvent} />
      )}
    />
  );
}
