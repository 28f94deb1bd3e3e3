import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { DropDown } from '@/components/inputs/DropDown';
import { AppConstants } from '@/constants/appConstants';
import { fetchAnalyticPages, setAnalyticsFilters } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { useView } from '../useTemplateRows';
import { getViewFilters, getViews, setView } from '../views';

/**
 * Chooses among the views of trade flows or of supply risks, each of which brings its own filters.
 */
export function ViewPicker({ template }: { template: Template }) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isLoading = useSelector(selector.isLoading);
  const applied = useSelector(selector.defaultFilters);
  const facets = useSelector(selector.filterData) ?? [];
  const view = useView(template);

  const choose = (name: string) => {
    dispatch(setView(template, name));
    dispatch(
      setAnalyticsFilters({
        ...template,
        values: { ...applied, ...getViewFilters(template, name, facets) },
      }),
    );
    dispatch(fetchAnalyticPages({ ...template, isAction: AppConstants.IS_POST_ACTION }));
  };

  return (
    <View style={styles.room}>
      <DropDown
        containerStyle={styles.picker}
        defaultValue={view}
        disabled={isLoading}
        isNarrow
        items={getViews(template.dataType).map(({ name }) => ({ label: name, value: name }))}
        label={t('analyticsTemplate.selectionContent.view')}
        onSetValue={choose}
      />
    </View>
  );
}

export const VIEW_PICKER_HEIGHT = 6.5 * metrics.gridStep;

const styles = StyleSheet.create({
  room: { height: VIEW_PICKER_HEIGHT },
  picker: { marginTop: 1.5 * metrics.gridStep, marginBottom: 0 },
});
