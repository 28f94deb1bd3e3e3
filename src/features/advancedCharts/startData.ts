import { AppConstants } from '@/constants/appConstants';
import { chartingApi } from '@/features/charts/service';
import type { ChartLayout } from '@/features/charts/types';
import { searchApi } from '@/records/search/service';

export type InitialChartData = { lastSavedChart?: ChartLayout; anchorSymbol?: { Symbol: string } };

const frequencies = ['Daily (weekday)', 'Daily (bidweek only)', 'Daily (7 day)', 'Intraday'];

/** The first symbol that has a price for every day. */
export async function getDefaultChartSymbol(): Promise<{ Symbol: string }> {
  const { Items } = await searchApi.getSymbols({
    searchText: `Assessment_Frequency IN (${frequencies.map((name) => `"${name}"`).join(',')})`,
    page: 1,
    pageSize: 1,
    appendAstericks: false,
  });
  return Items[0] ?? { Symbol: AppConstants.CHART_INVALID_SYMBOL };
}

export async function getInitialChartData(): Promise<InitialChartData> {
  const lastSavedChart = await chartingApi.getLastSavedChart();
  return lastSavedChart ? { lastSavedChart } : { anchorSymbol: await getDefaultChartSymbol() };
}
