import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Loader } from '@/components/feedback/Loader';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { Checkbox } from '@/components/inputs/Checkbox';
import { PressArea } from '@/components/touch/PressArea';
import { ChartSheet } from '@/features/charts/components/ChartSheet';
import { showMessage } from '@/features/charts/pageNotices';
import { getCalculationRemoteDataAnalytics } from '@/features/charts/selectors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { Calculation } from '@/records/series/types';
import { metrics } from '@/theme/metrics';

import { CalculationLines } from '../components/CalculationLines';
import { isUpdateProgress } from '../selectors';
import { deleteCalculationItem } from '../slice';
import { useCalculationDate } from '../useCalculationDate';

type CalculationSheetParams = {
  /** Receives the short keys, in the order in which they were ticked. */
  onSubmit: (shortKeys: string[]) => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.CalculationSheet]: CalculationSheetParams;
  }
}

const MOST_SELECTED = 10;

type ItemProps = {
  item: Calculation;
  /** The short keys that are ticked. */
  selectedItem: readonly string[];
  handleSelection: (item: Calculation) => void;
  index: number;
  totalLength: number;
};

function CalculationSheetItem({
  item,
  selectedItem,
  handleSelection,
  index,
  totalLength,
}: ItemProps) {
  const isSelected = selectedItem.includes(item.shortKey);
  return (
    <PressArea
      accessible
      accessibilityLabel={`${item.name} ${useCalculationDate(item)}`}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isSelected }}
      accessibilityValue={{
        text: t('common.placeOutOf', { place: index + 1, count: totalLength }),
      }}
      onPress={() => handleSelection(item)}
      style={styles.row}
      testID="calculation-item"
    >
      <Checkbox
        accessible={false}
        importantForAccessibility="no-hide-descendants"
        selection={isSelected ? 'selected' : 'unselected'}
      />
      <CalculationLines item={item} />
    </PressArea>
  );
}

/** Uses the second host, so that the sheet and its ticks stay behind the question. */
const askToDelete = (onDelete: () => void) =>
  NavigationService.getMultiOverlayManager()?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t('workspace.dialog.delete'),
      message: t('workspace.dialog.deleteNamed', {
        name: t('workspace.analyticData.selectedItem'),
      }),
      dialogAccessibilityLabel: 'delete dialog',
      titleAccessibilityLabel: 'delete',
      subTitleAccessibilityLabel: t('workspace.analyticData.deleteMsg'),
      actions: [
        {
          title: t('common.cancel'),
          type: 'danger',
          use: 'secondary',
          testId: 'delete-close-dialog',
          accessibilityLabel: 'cancel button',
        },
        {
          title: t('workspace.dialog.delete'),
          type: 'danger',
          testId: 'delete-save',
          accessibilityLabel: 'delete button',
          onPress: onDelete,
        },
      ],
    },
  });

type ListProps = CalculationSheetParams & {
  calculationApiData: readonly Calculation[];
  onDismiss: () => void;
};

function CalculationSheetList({
  calculationApiData: calculations,
  onSubmit,
  onDismiss,
}: ListProps) {
  const dispatch = useDispatch();
  const isUpdating = useSelector(isUpdateProgress);
  const [selected, setSelected] = useState<string[]>([]);

  const isEmpty = calculations.length === 0;
  const close = useEffectEvent(() => onDismiss());
  useEffect(() => {
    if (isEmpty) close();
  }, [isEmpty]);

  const toggle = ({ shortKey: key }: Calculation) => {
    if (selected.includes(key)) setSelected(selected.filter((other) => other !== key));
    else if (selected.length < MOST_SELECTED) setSelected([...selected, key]);
    else
      showMessage(t('contextMenuOptions.calculations.maxSelectionLimit', { limit: MOST_SELECTED }));
  };

  const deleteSelected = () => {
    setSelected([]);
    for (const { id, shortKey } of calculations)
      if (selected.includes(shortKey)) dispatch(deleteCalculationItem({ id }));
  };

  const apply = () => {
    onSubmit(selected);
    onDismiss();
  };

  return (
    <>
      <View style={styles.fill}>
        <ScrollView>
          <ResetFilterItem onPress={() => setSelected([])} title={t('filtersCommon.resetAll')} />
          {calculations.map((item, index) => (
            <CalculationSheetItem
              key={item.shortKey}
              handleSelection={toggle}
              index={index}
              item={item}
              selectedItem={selected}
              totalLength={calculations.length}
            />
          ))}
        </ScrollView>
        {isUpdating && <Loader style={StyleSheet.absoluteFill} />}
      </View>
      <FilterBottomButton
        showMultipleBtn
        btn1Disabled={selected.length === 0}
        btn1Press={() => askToDelete(deleteSelected)}
        btn1Text={t('filtersCommon.delete')}
        btn2Disabled={selected.length === 0}
        btn2Press={apply}
        btn2Text={t('filtersCommon.apply')}
      />
    </>
  );
}

/** Applies saved calculations over the analysts' series to a widget, or deletes them. */
export function CalculationSheet({ onSubmit, ...overlay }: CalculationSheetParams & OverlayProps) {
  const calculations = useSelector(getCalculationRemoteDataAnalytics);
  return (
    <ChartSheet {...overlay} title={t('workspace.analyticData.applySavedCalculation')}>
      <CalculationSheetList
        calculationApiData={calculations}
        onDismiss={overlay.onDismiss}
        onSubmit={onSubmit}
      />
    </ChartSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: 1.5 * metrics.gridStep,
  },
});
