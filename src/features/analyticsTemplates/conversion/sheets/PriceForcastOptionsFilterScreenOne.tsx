import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { LineItem } from '@/components/rows/LineItem';
import { isSeries } from '@/features/analytics/rules/series';
import {
  PRICE_FORECAST_CONVERSION_OPTIONS,
  PRICE_FORECAST_OPTIONS_FILTER_SCREENS,
} from '@/features/analytics/templateConstants';
import type { Conversion, Template } from '@/features/analytics/types';
import { fetchFxUomConfigDetails, fetchFxUomSymbolDetails } from '@/features/charts/actions';
import {
  getCurrencyStage,
  getFxUomConfigDetails,
  getSymbolDetailsStage,
} from '@/features/charts/selectors';
import { useTermsLoad } from '@/features/charts/useTermsLoad';
import { t, tName } from '@/i18n/t';

import { useSearchRows } from '../../useTemplateRows';
import { getUnitGroups } from '../unitGroups';
import type { ConversionListParams, ConversionNavigation } from './conversionScreens';

type PriceForcastOptionsFilterScreenOneProps = {
  template: Template;
  choice: Conversion;
  canApply: boolean;
  onReset: () => void;
  onApply: () => void;
};

/** Loads the currencies, and the units into which the template's series can be converted. */
function useConversionOffer(template: Template) {
  const dispatch = useDispatch();
  const rows = useSearchRows(template);
  const { unitConversionForUiFeed, chartCurrency, currencyCode } =
    useSelector(getFxUomConfigDetails);
  const stages = [useSelector(getSymbolDetailsStage), useSelector(getCurrencyStage)];
  const load = () => {
    const symbols = rows.filter(isSeries).flatMap(({ shortKey }) => shortKey || []);
    dispatch(fetchFxUomConfigDetails());
    dispatch(fetchFxUomSymbolDetails({ symbols, useIsIntersect: true }));
  };
  useTermsLoad(load, rows);

  const hasTerms = !['', 'N/A'].includes(currencyCode.trim()) || unitConversionForUiFeed.length > 0;
  return {
    isLoading: stages.some((stage) => stage === 'none' || stage === 'loading'),
    // Without rows there is nothing to name, but a conversion that has emptied them can be reset.
    hasFailed: stages.includes('failed') || (rows.length > 0 && !hasTerms),
    units: getUnitGroups(unitConversionForUiFeed),
    currencies: chartCurrency,
    retry: load,
  };
}

/** The chosen unit and currency, each leading to its list. */
export function PriceForcastOptionsFilterScreenOne({
  template,
  choice,
  canApply,
  onReset,
  onApply,
}: PriceForcastOptionsFilterScreenOneProps) {
  const navigation = useNavigation<ConversionNavigation>();
  const { isLoading, hasFailed, units, currencies, retry } = useConversionOffer(template);

  if (isLoading) return <Loader pointerEvents="none" style={styles.fill} />;
  if (hasFailed) return <FailedLoad onRetry={retry} />;

  const renderRow = (side: keyof Conversion, list: ConversionListParams) => (
    <LineItem
      onPress={() => navigation.navigate(PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN2, list)}
      rightIcon="Entypo/chevron-thin-right"
      subTitle={choice[side] || tName('Please select')}
      title={tName(PRICE_FORECAST_CONVERSION_OPTIONS[side])}
    />
  );

  return (
    <>
      <View style={styles.fill}>
        <ResetFilterItem onPress={onReset} title={t('filtersCommon.resetAll')} />
        {renderRow('uom', { uomConversionList: units })}
        {renderRow('currency', { currencyConversionList: currencies, isLastScreen: true })}
      </View>
      <FilterBottomButton disabled={!canApply} onPress={onApply} title={t('filtersCommon.apply')} />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
