import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { Checkbox } from '@/components/inputs/Checkbox';
import { TextInput } from '@/components/inputs/TextInput';
import { Icon } from '@/components/pictures/Icon';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import {
  fetchCalculationDetails,
  updateRemovedSymbolCalculationData,
} from '@/features/charts/actions';
import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import { ChartSheet } from '@/features/charts/components/ChartSheet';
import {
  type ChartRoot,
  getCalculationLocalData,
  getCalculationRemoteData,
} from '@/features/charts/selectors';
import type { LocalCalculation } from '@/features/charts/types';
import { useAppColors } from '@/hooks/useAppColors';
import type { Overlays } from '@/hub/names';
import { Observable } from '@/hub/Observable';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { SaveButton } from '../components/SaveButton';
import { findNameFault } from '../findNameFault';
import { useCalculation } from '../useCalculation';
import { useSave } from '../useSave';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.SaveCalculations]: undefined;
  }
}

/** The user's changes to a row. The saved list may arrive later, and must not undo them. */
type Edit = { name?: string; isSelected?: boolean; isDeleted?: boolean };

function SaveCalculations({ onDismiss }: { onDismiss: () => void }) {
  const colors = useAppColors();
  const { dispatch, getState } = useStore<ChartRoot>();
  const { calculationData } = useCalculation();
  const { isSaving, saveNew } = useSave();
  const savedNames = useSelector(getCalculationRemoteData).map(({ name }) => name);
  const [edits, setEdits] = useState<ReadonlyMap<string, Edit>>(new Map());
  const deleted = useRef<LocalCalculation[]>([]);

  // Only to compare the names.
  useEffect(
    () => void dispatch(fetchCalculationDetails({ silent: true })),
    [dispatch, calculationData],
  );

  const removeDeleted = useEffectEvent(() => {
    const gone = deleted.current;
    if (gone.length === 0) return;
    Observable.notify(chartCalcObservableMap.AdChart.RemoveSymbol, gone);
    // Their charts may be closed.
    const rest = getCalculationLocalData(getState()).filter((item) => !gone.includes(item));
    dispatch(updateRemovedSymbolCalculationData(rest));
  });
  useEffect(() => () => removeDeleted(), []);

  const edit = ({ symbol }: LocalCalculation, changes: Edit) =>
    setEdits((before) => new Map(before).set(symbol, { ...before.get(symbol), ...changes }));

  const named = calculationData
    .map((item, index) => {
      const { name, isSelected = false, isDeleted } = edits.get(item.symbol) ?? {};
      return {
        item,
        isSelected,
        isDeleted,
        isRenamed: name !== undefined,
        name: name ?? `${AppConstants.MY_ADVANCED_CALCULATION} ${index + 1}`,
      };
    })
    .filter(({ isDeleted }) => !isDeleted);
  const rows = named.map((row) => {
    // Of two equal names, the one that was typed is marked as wrong.
    const others = row.isRenamed ? named.filter((other) => other !== row) : [];
    return {
      ...row,
      error: findNameFault(
        row.name,
        savedNames,
        others.map(({ name }) => name),
      ),
    };
  });
  const chosen = rows.filter(({ isSelected, error }) => isSelected && !error);

  const remove = (item: LocalCalculation) => {
    deleted.current.push(item);
    edit(item, { isDeleted: true });
    if (rows.length === 1) onDismiss();
  };

  return (
    <KeyboardAvoidingView iosOffset={40} style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled">
        {rows.map(({ item, name, isSelected, error }) => (
          <View key={item.symbol} style={styles.row}>
            <Checkbox
              accessibilityLabel={name}
              onPress={() => edit(item, { isSelected: !isSelected })}
              selection={isSelected ? 'selected' : 'unselected'}
              style={styles.side}
              testId={`${name}-checkbox`}
            />
            <View style={styles.fill}>
              <TextInput
                accessibilityLabel={t('common.calculation.calculationName')}
                error={error}
                maxLength={AppConstants.MAX_INPUT_CHARS}
                onChangeText={(text) => edit(item, { name: text })}
                testId="calculation-item-edit"
                value={name}
              />
              <Text brandColor="label" numberOfLines={2} style={styles.terms}>
                {`${item.aggregate}: ${item.symbols.replaceAll(',', ', ')}`}
              </Text>
            </View>
            <Icon
              accessibilityLabel={t('chartPage.delete')}
              color={colors.accent}
              hitSlop={metrics.hitSlopSmall}
              name="Tavrin/trash"
              onPress={() => remove(item)}
              size={20}
              style={styles.side}
              testId="calculation-delete-button"
            />
          </View>
        ))}
      </ScrollView>
      <SaveButton
        disabled={chosen.length === 0}
        isSaving={isSaving}
        onPress={() => saveNew(chosen.map(({ item, name }) => ({ ...item, value: name })))}
        title={t('calculation.save')}
      />
    </KeyboardAvoidingView>
  );
}

/** Names and saves the calculations that are plotted, or takes them off the chart. */
export function SaveCalculationsSheet(overlay: OverlayProps) {
  return (
    <ChartSheet {...overlay} title={t('calculation.saveCalcSheetTitle')}>
      <SaveCalculations onDismiss={() => overlay.onDismiss()} />
    </ChartSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 2 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: metrics.gridStep,
  },
  side: { marginTop: 1.25 * metrics.gridStep },
  terms: { marginTop: metrics.gridStep / 2, fontSize: 12 },
});
