import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { translator } from '@/i18n/translator';
import { getOwn } from '@/utils/getOwn';
import { convertToPascal } from '@/utils/texts';

const {
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  DEMAND,
  SUPPLY,
  PRODUCTION_COSTS,
  PRODUCTION_OWNERSHIP,
  ELECTRICITY_DEMAND,
  Doe,
  FlowVolume,
  CrudeSupplyRisk,
} = ANALYTICS_DATA_TYPES;

const menuTitles: Record<string, TextKey> = {
  [DEMAND]: 'mainMenu.analyticsDemand',
  [PRICE_FORECAST]: 'mainMenu.analyticsPriceForecast',
  [PRICE_FORECAST_ALTVIEW]: 'mainMenu.analyticsPriceScenarios',
  [SUPPLY]: 'mainMenu.analyticsSupply',
  [PRODUCTION_COSTS]: 'mainMenu.analyticsProductionCosts',
  [PRODUCTION_OWNERSHIP]: 'mainMenu.analyticsProductionOwnership',
  [ELECTRICITY_DEMAND]: 'mainMenu.analyticsElectricityDemand',
  [Doe]: 'mainMenu.analyticsDoe',
  [FlowVolume]: 'mainMenu.tradeFlows',
  [CrudeSupplyRisk]: 'mainMenu.crudeSupplyRisk',
};

/** The name under which a template is saved. */
export function getMenuTitle(dataType: string): string {
  const key = getOwn(menuTitles, dataType);
  return key ? t(key) : '-';
}

/** The name of a data type on its tab. A link may name one that has no text. */
export function getDataTypeTitle(dataType: string): string {
  const name = convertToPascal(dataType);
  const key = `analyticsTemplate.dataTypes.${name}`;
  return translator.find(key) === undefined ? name : t(key as TextKey);
}
