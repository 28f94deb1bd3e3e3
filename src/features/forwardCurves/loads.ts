import { AppConstants } from '@/constants/appConstants';
import { chartingApi } from '@/features/charts/service';
import type { ChartLayout } from '@/features/charts/types';

import { type Day, toDay } from './curveDays';

const { CHART_INVALID_SYMBOL, MONTH_NAMES } = AppConstants;

export type ForwardCurveDefaults = { lastSavedChart?: ChartLayout; anchorSymbol?: string };

export async function loadForwardCurveDefaults(): Promise<ForwardCurveDefaults> {
  const lastSavedChart = await chartingApi.getLastSavedChart(true);
  if (lastSavedChart) return { lastSavedChart };
  const { Items } = await chartingApi.getForwardCurveMetaData();
  return { anchorSymbol: Items[0]?.Symbol ?? CHART_INVALID_SYMBOL };
}

export async function loadDefaultContract(anchor: { name: string }) {
  if (anchor.name !== CHART_INVALID_SYMBOL) return { defaultContract: anchor };
  const [first] = await chartingApi.getForwardCurveDefaultContract();
  return { defaultContract: { name: first?.symbol || CHART_INVALID_SYMBOL } };
}

/** The days of a month, written "2025-03", on which a curve was not assessed. */
export async function loadHolidays(curveCode: string, month: string): Promise<Day[]> {
  const { HolidayDates } = await chartingApi.getForwardCurveCodeHolidays({
    curveCode,
    year: month.slice(0, 4),
    month: MONTH_NAMES[Number(month.slice(5, 7)) - 1] ?? '',
  });
  return HolidayDates.flatMap((date) => toDay(date) ?? []);
}

/** Undefined for a curve that has never been assessed. */
export async function getCurveAssessDateAndHolidays(curvecode: string) {
  const { LatestAssessDate = '' } = await chartingApi.getForwardCurveCodeAssessDate({ curvecode });
  const curveCodeAssessDate = toDay(LatestAssessDate);
  if (!curveCodeAssessDate) return undefined;
  return {
    curveCodeAssessDate,
    curveCodeHolidays: await loadHolidays(curvecode, curveCodeAssessDate),
  };
}
