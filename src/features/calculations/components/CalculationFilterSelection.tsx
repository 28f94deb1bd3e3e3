import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { TextInput } from '@/components/inputs/TextInput';
import { LineItem } from '@/components/rows/LineItem';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import {
  fetchCalculationDetails,
  fetchFxUomConfigDetails,
  fetchFxUomSymbolDetails,
} from '@/features/charts/actions';
import { calculationType, searchFilterType } from '@/features/charts/calculationKinds';
import {
  getCalculationRemoteData,
  getCurrencyStage,
  getFxUomConfigDetails,
  getLacksCommonUnit,
  getSymbolDetailsStage,
} from '@/features/charts/selectors';
import { getHighestNumber } from '@/features/charts/slice';
import { useTermsLoad } from '@/features/charts/useTermsLoad';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { t, tName } from '@/i18n/t';
import type { Calculation } from '@/records/series/types';
import { sendEvent } from '@/services/usage/eventParts';
import { metrics } from '@/theme/metrics';

import { findNameFault } from '../findNameFault';
import { findShiftFault } from '../shift';
import { useCalculation } from '../useCalculation';
import { useSave } from '../useSave';
import { SaveButton } from './SaveButton';
import { ShiftField } from './ShiftField';

/** The params that open only the editor, to change a saved calculation or to save a new one. */
export type CalculationEditorParams = {
  /** The keys of the operands. */
  symbols?: readonly string[];
  editMode?: boolean;
  /** A saved calculation, or the terms with which a new one begins. */
  editItem?: Calculation | Pick<Calculation, 'type' | 'currency' | 'uom' | 'operandsType'>;
  saveNewCalculation?: boolean;
};

export type ChoiceRequest = {
  name: string;
  values: string[];
  listData: readonly string[];
  onPick: (value: string) => void;
};

export type CalculationFilterSelectionProps = CalculationEditorParams & {
  /** The mode of the search from which it was opened. */
  filterName?: string;
  OperandsType?: string;
  /** The sector of that search, for the usage event. */
  sector?: string;
  dataType?: string;
  updateTitleCallback?: (name: string) => void;
  /** Shows a list from which one value is picked. */
  openChoice: (request: ChoiceRequest) => void;
};

type Terms = { type: string; currency: string; uom: string; shiftBy: string; name: string };

const NONE = 'N/A';
const aggregations = ['Total', 'Average'];
const noSymbols: readonly string[] = [];

/** The editor of a calculation: to plot it, to change a saved one, or to save a new one. */
export function CalculationFilterSelection({
  symbols = noSymbols,
  editMode = false,
  editItem,
  saveNewCalculation = false,
  filterName,
  OperandsType,
  sector,
  dataType,
  updateTitleCallback,
  openChoice,
}: CalculationFilterSelectionProps) {
  const dispatch = useDispatch();
  const { calculationData, isOfWidget } = useCalculation();
  const { chartCurrency, currencyCode, unitId, unitConversionForUiFeed, numberOfCalcs } =
    useSelector(getFxUomConfigDetails);
  const savedCalculations = useSelector(getCalculationRemoteData);
  const stage = useSelector(getSymbolDetailsStage);
  const currencyStage = useSelector(getCurrencyStage);
  const lacksCommonUnit = useSelector(getLacksCommonUnit);
  const [changes, setChanges] = useState<Partial<Terms>>({});
  const saved = editItem && 'id' in editItem && !saveNewCalculation ? editItem : undefined;
  const { isSaving, plot, saveNew, saveChanged } = useSave(
    saved || !editMode ? changes : undefined,
  );
  const change = (next: Partial<Terms>) => setChanges((before) => ({ ...before, ...next }));

  const loadTerms = () => {
    dispatch(fetchFxUomSymbolDetails({ symbols }));
    // A load that the app's last run has begun has ended with it.
    if (currencyStage !== 'loaded') dispatch(fetchFxUomConfigDetails());
  };
  useTermsLoad(loadTerms);

  const open = useEffectEvent(() => {
    // Only to compare the names.
    if (editMode) dispatch(fetchCalculationDetails({ silent: true }));
    else updateTitleCallback?.(searchFilterType.calculations);
  });
  useEffect(() => open(), []);

  const opening: Terms = saved ?? {
    type: editItem?.type ?? 'Total',
    currency: currencyCode,
    uom: unitId,
    shiftBy: '0',
    name: '',
  };
  // A calculation that was once saved without its unit gets that of its symbols.
  const uomOffer = opening.uom === NONE ? unitId : opening.uom;
  const {
    type,
    currency,
    uom,
    shiftBy,
    name: typedName,
  } = { ...opening, uom: uomOffer, ...changes };
  const name = typedName.trim();
  const otherNames = savedCalculations
    .map((one) => one.name)
    .filter((other) => other !== saved?.name);
  const nameFault = findNameFault(name, otherNames);
  const isRefused = lacksCommonUnit || findShiftFault(shiftBy) !== undefined;
  const isChanged =
    type !== opening.type ||
    currency !== opening.currency ||
    uom !== opening.uom ||
    Number(shiftBy) !== Number(opening.shiftBy) ||
    name !== opening.name.trim();

  useUnsavedWork(saved === undefined || isChanged);

  const hasCurrency = [opening.currency, currencyCode].some((code) => code !== NONE && code !== '');
  const stages = hasCurrency ? [stage, currencyStage] : [stage];
  if (stages.includes('failed')) return <FailedLoad onRetry={loadTerms} />;
  if (stages.some((one) => one !== 'loaded')) return <Loader style={styles.fill} />;

  const apply = () => {
    plot({
      modal:
        filterName === searchFilterType.search ? calculationType.search : calculationType.compare,
      currencyConversion: currency,
      uomConversion: uom,
      shiftBy,
      aggregation: type,
      symbols: symbols.join(','),
      numberOfCalcs: isOfWidget ? getHighestNumber(calculationData) : numberOfCalcs,
      customCalcs: calculationData,
      ...(OperandsType && { OperandsType }),
    });
    if (sector && dataType)
      void sendEvent('calculations', () => ({
        interaction_type: 'add',
        location: 'Tavrin: Advance Charting',
        sector,
        data_type: dataType,
      }));
  };

  const store = () => {
    const terms = { currency, uom, shiftBy: shiftBy || '0' };
    if (saved) saveChanged({ ...saved, ...terms, type, name }, saved);
    else
      saveNew([
        {
          ...terms,
          symbols: symbols.join(','),
          value: name,
          aggregate: type,
          operandsType: editItem?.operandsType,
        },
      ]);
  };

  const renderChoice = (
    title: string,
    term: 'type' | 'currency' | 'uom',
    value: string,
    listData: readonly string[],
  ) => (
    <LineItem
      onPress={() =>
        openChoice({
          name: title,
          values: [value],
          listData,
          onPick: (picked) => change({ [term]: picked }),
        })
      }
      rightIcon="Entypo/chevron-thin-right"
      subTitle={tName(value)}
      title={title}
    />
  );

  const units = unitConversionForUiFeed
    .filter(({ selectable }) => selectable)
    .map(({ value }) => value);
  const shiftTitle = t('common.calculation.shiftBy');
  const nameTitle = t(
    saveNewCalculation
      ? 'common.calculation.customCalculationName'
      : 'common.calculation.calculationName',
  );

  return (
    <KeyboardAvoidingView iosOffset={40} style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled">
        {editMode &&
          renderChoice(t('common.calculation.calculationType'), 'type', type, aggregations)}
        {hasCurrency &&
          chartCurrency.length > 0 &&
          renderChoice(
            saveNewCalculation ? tName('FX Conversions') : t('common.calculation.currency'),
            'currency',
            currency,
            [...chartCurrency, NONE],
          )}
        {uomOffer !== NONE &&
          !lacksCommonUnit &&
          renderChoice(
            saveNewCalculation ? tName('New UOM') : t('common.calculation.uom'),
            'uom',
            uom,
            units,
          )}
        {!editMode && renderChoice(t('common.calculation.aggregation'), 'type', type, aggregations)}
        <View style={styles.field}>
          <Text>{shiftTitle}</Text>
          <ShiftField
            label={shiftTitle}
            onChange={(text) => change({ shiftBy: text })}
            value={shiftBy}
          />
        </View>
        {lacksCommonUnit && (
          <Text accessibilityRole="alert" brandColor="error" style={styles.field}>
            {t('common.calculation.noCommonUnit')}
          </Text>
        )}
        {editMode && (
          <View style={styles.field}>
            <Text>{nameTitle}</Text>
            <TextInput
              accessibilityLabel={nameTitle}
              error={nameFault}
              maxLength={AppConstants.MAX_INPUT_CHARS}
              onChangeText={(text) => change({ name: text })}
              testId="calculation-item-edit"
              value={typedName}
            />
          </View>
        )}
      </ScrollView>
      {editMode ? (
        <SaveButton
          disabled={Boolean(nameFault) || !isChanged || isRefused}
          isSaving={isSaving}
          onPress={store}
          title={t(saved ? 'common.done' : 'calculation.save')}
        />
      ) : (
        <SaveButton
          disabled={isRefused}
          isSaving={isSaving}
          onPress={apply}
          title={t('common.calculation.applyPlotCalculation')}
        />
      )}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: {
    gap: metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingTop: 2 * metrics.gridStep,
  },
});
