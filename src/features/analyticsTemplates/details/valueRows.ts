import { AppConstants } from '@/constants/appConstants';
import { addUp, numberConversion } from '@/features/analytics/rules/formats';
import { canAddUp } from '@/features/analytics/rules/riskGroups';
import { ANALYTICS_DATA_TYPES, FILTER_VARIABLES } from '@/features/analytics/templateConstants';
import type { CrudeSupplyRiskGroup, NetImportsRow } from '@/features/analytics/types';
import { readDecimal, writeDecimals } from '@/utils/decimals';
import { getOwn } from '@/utils/getOwn';

const {
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  SUPPLY,
  PRODUCTION_COSTS,
  PRODUCTION_OWNERSHIP,
  ELECTRICITY_DEMAND,
  Doe,
} = ANALYTICS_DATA_TYPES;

/** A line of the values of a row. */
export type ValueRow = {
  /** A date, or a name. */
  date: string;
  value?: number | string;
  /** A press opens `subTotalData`. */
  hasSubTotal?: boolean;
  subTotalData?: readonly ValueRow[];
  /** The sum of the lines above. */
  isTotal?: boolean;
};

const reversedTypes: readonly string[] = [Doe, PRICE_FORECAST, PRICE_FORECAST_ALTVIEW];

export const getPointRows = (points: readonly ValueRow[], dataType: string) =>
  reversedTypes.includes(dataType) ? [...points].reverse() : points;

export function getDatePattern(dataType: string, frequency: string | undefined): string {
  const { DATE_MONTH_FORMAT, YEAR_FORMAT, HOURLY_FORMAT, CALC_DATE_INPUT_FORMAT } = AppConstants;
  switch (dataType) {
    case PRICE_FORECAST:
    case PRICE_FORECAST_ALTVIEW:
    case SUPPLY:
      return frequency === FILTER_VARIABLES.SHORT_TERM ? DATE_MONTH_FORMAT : YEAR_FORMAT;
    case PRODUCTION_COSTS:
    case PRODUCTION_OWNERSHIP:
      return YEAR_FORMAT;
    case ELECTRICITY_DEMAND:
      return frequency === FILTER_VARIABLES.HOURLY ? HOURLY_FORMAT : CALC_DATE_INPUT_FORMAT;
    case Doe:
      return AppConstants.DATE_INPUT_FORMAT;
    default:
      return DATE_MONTH_FORMAT;
  }
}

export function writeValue(value: ValueRow['value'], dataType: string) {
  if (dataType !== Doe) return String(value ?? '');
  const number = readDecimal(value);
  return number === undefined ? '' : writeDecimals(number, 2);
}

/** The net imports of a date by region, or by flow with the regions and their origins beneath. */
export function getNetImportRows(row: NetImportsRow, isSubTotal: boolean): ValueRow[] {
  const { regionNameToList: regions, regionTotals, categories, flowValues, subTotalData } = row;
  if (!isSubTotal) return regions.map((date) => ({ date, value: getOwn(regionTotals, date) }));

  return categories.map(({ date: flow }) => ({
    date: flow,
    hasSubTotal: true,
    subTotalData: regions.map((region) => {
      const origins = getOwn(getOwn(subTotalData, flow), region) ?? [];
      return {
        date: region,
        value: getOwn(getOwn(flowValues, flow), region),
        hasSubTotal: origins.length > 1,
        subTotalData: origins,
      };
    }),
  }));
}

/** The scores of a country or a day, and beneath each those of all groups, countries with their sum. */
export function getFactorRows(
  { Values }: CrudeSupplyRiskGroup,
  groups: readonly CrudeSupplyRiskGroup[],
): ValueRow[] {
  return Values.map(({ Factor, Total }) => {
    const scores = groups.flatMap((group) =>
      group.Values.filter((score) => score.Factor === Factor).map((score) => ({
        date: group.groupName,
        value: score.Total,
      })),
    );
    const sum = addUp(scores.map(({ value }) => value));
    return {
      date: Factor,
      value: numberConversion(Total, 2),
      hasSubTotal: true,
      subTotalData: [
        ...scores.map(({ date, value }) => ({ date, value: numberConversion(value, 2) })),
        ...(canAddUp(groups)
          ? [{ date: 'Total', value: numberConversion(sum, 2), isTotal: true }]
          : []),
      ],
    };
  });
}
