import type { StackNavigationProp } from '@react-navigation/stack';

import { PRICE_FORECAST_OPTIONS_FILTER_SCREENS } from '@/features/analytics/templateConstants';

import type { UnitGroup } from '../unitGroups';

export type ConversionListParams = {
  /** Groups of units, or the units of one group. */
  uomConversionList?: readonly (UnitGroup | string)[];
  currencyConversionList?: readonly string[];
  /** A press selects an entry; on other screens it opens the next list. */
  isLastScreen?: boolean;
};

export type ConversionScreens = {
  [PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN1]: undefined;
  [PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN2]: ConversionListParams;
};

export type ConversionNavigation = StackNavigationProp<ConversionScreens>;
