import { AppConstants } from '@/constants/appConstants';
import { nextTask } from '@/platform/device/nextTask';
import { CSV_LINE_END, toCsvHeader, toCsvLine } from '@/services/files/jsonToCsv';
import { getOwn } from '@/utils/getOwn';

import { inSlices, mapInSlices } from '../inSlices';
import { getFlowNote } from '../rules/flowNote';
import { asSeriesList, isPriceForecast, isRiskGroup, isTradeFlowGroup } from '../rules/series';
import {
  getAllOTFDefaultViewData,
  getOTFNetImportsData,
  isNetImportsView,
} from '../rules/tradeFlows';
import { ANALYTICS_DATA_TYPES as TYPES, FILTER_VARIABLES } from '../templateConstants';
import type { AnalyticsTemplateState, Template } from '../types';
import { getNetImportsRows, getRiskRows, toGroupedTable } from './groupedTables';
import { getMetadataLines } from './metadataLines';
import { getRowData, getRowDataForDemand, type Table } from './seriesTables';

export type Exported = Template &
  Pick<
    AnalyticsTemplateState,
    'apiData' | 'searchData' | 'defaultFilters' | 'viewTypeOTF' | 'selectedConversion'
  >;

const fileNames: Readonly<Record<string, string>> = {
  [TYPES.PRICE_FORECAST]: 'analytics-price-forecast',
  [TYPES.PRICE_FORECAST_ALTVIEW]: 'analytics-price-forecast',
  [TYPES.DEMAND]: 'analytics-demand',
  [TYPES.SUPPLY]: 'analytics-wos-supply',
  [TYPES.PRODUCTION_COSTS]: 'analytics-wos-cos',
  [TYPES.PRODUCTION_OWNERSHIP]: 'analytics-wos-ownership',
  [TYPES.ELECTRICITY_DEMAND]: 'analytics-electricity-demand',
  [TYPES.Doe]: 'analytics-doe',
  [TYPES.FlowVolume]: 'analytics-trade-flow',
  [TYPES.CrudeSupplyRisk]: 'analytics-supply-risk',
};

function getDateFormat(dataType: string, frequency: string | undefined) {
  switch (dataType) {
    case TYPES.PRICE_FORECAST:
    case TYPES.PRICE_FORECAST_ALTVIEW:
      return frequency === FILTER_VARIABLES.SHORT_TERM
        ? AppConstants.DATE_MONTH_FORMAT
        : AppConstants.YEAR_FORMAT;
    case TYPES.ELECTRICITY_DEMAND:
      return frequency === FILTER_VARIABLES.HOURLY
        ? `${AppConstants.CALENDAR_DATE_FORMAT} HH:mm`
        : AppConstants.DAILY_FORMAT;
    case TYPES.PRODUCTION_COSTS:
    case TYPES.PRODUCTION_OWNERSHIP:
      return AppConstants.YEAR_FORMAT;
    case TYPES.Doe:
      return AppConstants.DOE_CSV_DATE_FORMAT;
    case TYPES.SUPPLY:
      return frequency === FILTER_VARIABLES.LONG_TERM
        ? AppConstants.YEAR_FORMAT
        : AppConstants.DATE_MONTH_FORMAT;
    default:
      return AppConstants.D_MMM_YY;
  }
}

async function toTable(template: Exported): Promise<Table> {
  const { dataType, apiData, searchData, defaultFilters, viewTypeOTF } = template;
  if (dataType === TYPES.CrudeSupplyRisk) {
    return toGroupedTable(getRiskRows(searchData.results.filter(isRiskGroup)));
  }
  if (dataType === TYPES.FlowVolume) {
    const groups = searchData.results.filter(isTradeFlowGroup);
    return toGroupedTable(
      viewTypeOTF && isNetImportsView(viewTypeOTF.name)
        ? await getNetImportsRows(getOTFNetImportsData(apiData.results, groups, viewTypeOTF.name))
        : getAllOTFDefaultViewData(groups, apiData, 'CsvData'),
      getFlowNote({
        rows: groups,
        values: apiData.results,
        view: viewTypeOTF?.name,
        frequency: defaultFilters.Frequency,
      }),
    );
  }
  const source = { series: asSeriesList(searchData.results), values: apiData.results };
  const format = getDateFormat(dataType, defaultFilters.Frequency);
  return isPriceForecast(dataType) || dataType === TYPES.ELECTRICITY_DEMAND
    ? getRowData(source, format, getMetadataLines(dataType), template.selectedConversion)
    : getRowDataForDemand(source, format, dataType);
}

const RUN_LENGTH = 1000;

/** Joining a few long texts is fast. */
function* joinInRuns(lines: readonly string[]) {
  for (let start = 0; start < lines.length; start += RUN_LENGTH) {
    yield lines.slice(start, start + RUN_LENGTH).join(CSV_LINE_END);
  }
}

/** Every value that a template holds; nothing when it holds none. */
export async function toCsvFile(template: Exported) {
  // The press itself already takes up the current task.
  await nextTask();
  const { columns, lines } = await toTable(template);
  await nextTask();
  const written = await mapInSlices(lines, toCsvLine);
  if (written.length === 0) return undefined;
  const runs = await inSlices(joinInRuns(written));
  // Saving a long text is a task of its own.
  await nextTask();
  // An unknown data type comes from a link, and could name a folder.
  const fileName = getOwn(fileNames, template.dataType) ?? template.dataType.replace(/\W+/g, ' ');
  return { fileName, text: [toCsvHeader(columns), ...runs].join(CSV_LINE_END) };
}
