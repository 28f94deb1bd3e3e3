import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { eventBus } from '@/hub/eventBus';
import { TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { showAlert } from '@/platform/drawing/alert';

import {
  addRemoveChartSymbol,
  resetSelectedSymbol,
  setChartSelection,
  setChartSelectorState,
  setLocalChartSelectionChange,
} from './actions';
import { getFirstSymbols } from './helpers';
import { ChartSelectorState } from './types';
import { useTopicPageSelector } from './useTopicPageSelector';

export const showSelectOne = () =>
  NavigationService.getNotificationManager()?.show({
    message: t('topicPage.notification.selectOne'),
  });

export type ChartSelection = ReturnType<typeof useTopicPageChartSelection>;

/** The symbols that the user ticks for the chart of the current grid, until they are saved. */
export function useTopicPageChartSelection(id: string) {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const { selector, gridId } = useTopicPageSelector(id);
  const stored = useSelector(selector.getSelectedSymbols);
  const chartSelectorState = useSelector(selector.getChartSelectorState);

  const [ticks, setTicks] = useState<{ gridId: string; codes: readonly string[] }>();
  if (ticks && (chartSelectorState === ChartSelectorState.off || ticks.gridId !== gridId)) {
    setTicks(undefined);
  }
  const selected = ticks?.codes ?? stored;

  // A symbol outside the subscription is removed again shortly after it was ticked.
  useEffect(
    () =>
      eventBus.subscribeActionDispatch(({ action }) => {
        if (!resetSelectedSymbol.match(action)) return;
        const isKept = (code: string) => code !== action.payload.symbol;
        setTicks((known) => known && { ...known, codes: known.codes.filter(isKept) });
      }),
    [],
  );

  const setState = (value: ChartSelectorState) => {
    dispatch(setChartSelectorState({ id, value }));
  };

  const showChartUpdated = () => {
    const title = t('topicPage.notification.view');
    const onPress = () => {
      setState(ChartSelectorState.off);
      NavigationService.navigate(TOPIC_PAGE_TABS.Chart);
    };
    if (isScreenReaderOn) {
      const view = { text: title, style: 'default', onPress } as const;
      showAlert('Chart updated', '', [view], { cancelable: true });
      return;
    }
    NavigationService.getNotificationManager()?.show({
      message: t('topicPage.notification.chartUpdated'),
      actions: [{ title, onPress }],
    });
  };

  const onSaveChartSelection = () => {
    // The last symbol may have been removed again, or the rows may not be loaded yet.
    if (selected.length === 0) {
      setState(ChartSelectorState.on);
      showSelectOne();
      return;
    }
    dispatch(setChartSelection({ id, gridId, selectedItems: [...selected] }));
    setState(ChartSelectorState.off);
    showChartUpdated();
  };
  const save = useEffectEvent(onSaveChartSelection);
  useEffect(() => {
    if (chartSelectorState === ChartSelectorState.apply) save();
  }, [chartSelectorState]);

  const toggle = (code: string) =>
    selected.includes(code) ? selected.filter((other) => other !== code) : [...selected, code];

  /** Called with one code to toggle, or with all that are ticked. Returns true when it refuses. */
  const onCheckPress = (change: string | string[]) => {
    if (chartSelectorState !== ChartSelectorState.on) return false;
    const newValues = typeof change === 'string' ? toggle(change) : change;
    if (dequal(newValues, selected)) return false;
    if (newValues.length === 0) {
      showSelectOne();
      return true;
    }
    setTicks({ gridId, codes: newValues });
    dispatch(
      setLocalChartSelectionChange({ id, gridId, previousValues: [...selected], newValues }),
    );
    return false;
  };

  const onChartPress = (symbol: string) => {
    if (dequal(stored, [symbol])) {
      showSelectOne();
      return;
    }
    dispatch(addRemoveChartSymbol({ id, gridId, symbol }));
    // A new symbol is announced after the subscription was found to cover it.
    if (stored.includes(symbol)) showChartUpdated();
  };

  return {
    selected,
    chartSelectorState,
    enableChartEditMode: () => setState(ChartSelectorState.on),
    cancelChartEditMode: () => setState(ChartSelectorState.off),
    resetToDefaults: (rows: readonly { Symbol: string }[]) =>
      setTicks({ gridId, codes: getFirstSymbols(rows) }),
    onCheckPress,
    onSaveChartSelection,
    onChartPress,
  };
}
