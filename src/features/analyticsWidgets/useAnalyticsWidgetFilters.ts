import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { searchFilterType } from '@/features/charts/calculationKinds';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { toConversionOption } from './conversions';
import {
  applyDataset,
  createCalculationFilter,
  findOption,
  getDatasetId,
  getProvider,
  putEntry,
} from './datasets';
import type { AnalyticsWidgetData, SaveData, WidgetKind } from './types';

type Target = { filterIndex: number; title?: string };

/** The actions of the user on the data sets of a widget. */
export function useAnalyticsWidgetFilters(
  saved: AnalyticsWidgetData,
  chartType: WidgetKind,
  saveData: SaveData,
) {
  const { filters, options, columnsSettings } = saved;

  /**
   * Opens the picker for the data set at an index; the index after the last one adds a data set.
   */
  function onFilterClick({
    filterIndex,
    title,
    onSubmitCallback,
  }: Target & { onSubmitCallback?: () => void }) {
    if (filterIndex < 0) return;
    const appliedFilter = filters.at(filterIndex);
    const overlays = NavigationService.getOverlayManager();
    overlays?.hide();
    overlays?.show({
      id: Overlays.AdvChartSearch,
      params: {
        title:
          title ??
          (appliedFilter
            ? getProvider(appliedFilter)
            : t('workspace.analyticData.selectDataSetHeader')),
        filterName: searchFilterType.compare,
        chartType,
        appliedFilter,
        onSubmit(item) {
          saveData(applyDataset(saved, chartType, filterIndex, item), { filters, options });
          onSubmitCallback?.();
        },
      },
    });
  }

  function onDeleteItemClick({ filterIndex, title = '' }: Target) {
    const filter = filters[filterIndex];
    if (!filter) return;
    const remove = () =>
      saveData(
        {
          filters: filters.filter((_, index) => index !== filterIndex),
          columnsSettings: columnsSettings.filter(
            ({ dataset }) => dataset !== getDatasetId(filter),
          ),
        },
        { filters, columnsSettings },
      );
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: t('workspace.dialog.delete'),
        message: t('workspace.dialog.deleteNamed', { name: title }),
        dialogAccessibilityLabel: 'delete dialog',
        titleAccessibilityLabel: 'delete',
        subTitleAccessibilityLabel: `Are you sure you wish to delete ${title}`,
        actions: [
          {
            title: t('common.cancel'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'delete-close-dialog',
            accessibilityLabel: 'cancel button',
          },
          {
            title: t('workspace.dialog.delete'),
            type: ActionButtonType.Danger,
            testId: 'delete-save',
            accessibilityLabel: 'delete button',
            onPress: remove,
          },
        ],
      },
    });
  }

  function onOptionPress({ filterIndex }: Target) {
    const filter = filters[filterIndex];
    if (!filter) return;
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceConversionOptionsFilter,
      params: {
        title: t('analyticsTemplate.contextMenuOption.options'),
        filter,
        option: findOption(options, filter),
        onSubmit: (values) =>
          saveData({ options: putEntry(options, toConversionOption(filter, values)) }, { options }),
      },
    });
  }

  function updateCalculationFilter(shortKeys: readonly string[]) {
    if (shortKeys.length === 0) return;
    const added = createCalculationFilter(shortKeys);
    saveData(applyDataset(saved, chartType, filters.length, added), { filters, options });
  }

  return { onFilterClick, onDeleteItemClick, onOptionPress, updateCalculationFilter };
}
