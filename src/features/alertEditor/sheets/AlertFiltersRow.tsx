import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { LineItem } from '@/components/rows/LineItem';
import { Text } from '@/components/text/Text';
import { NewsTab } from '@/constants/contentEnums';
import { getAlertFilters } from '@/features/alerts/alertFilters';
import type { Alert } from '@/features/alerts/types';
import * as news from '@/features/news/selectors';
import { updateFilters } from '@/features/news/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { hasFacetChoice } from '@/records/facets/newsFacets';
import { metrics } from '@/theme/metrics';

import * as editor from '../filterEditor/selectors';

type AlertFiltersRowProps = { alert: Alert | undefined; onPress: () => void };

/** Whether the alert has filters; undefined while that is not known. */
function useHasFilters(alert: Alert | undefined) {
  const dispatch = useDispatch();
  const isEdited = useSelector(editor.getEditMode);
  const hasEditedFilters = useSelector(editor.isFilterActive);
  const hasFeedFilters = useSelector(news.byType[NewsTab.AllNews].isFilterActive);
  const offered = useSelector(news.getFacets);
  const lacksFacets = offered.length === 0;

  useEffect(() => {
    if (lacksFacets) dispatch(updateFilters(NewsTab.AllNews));
  }, [dispatch, lacksFacets]);

  if (isEdited) return hasEditedFilters;
  if (!alert) return hasFeedFilters;
  if (lacksFacets) return undefined;
  const { facets, filters } = getAlertFilters(alert, offered);
  return hasFacetChoice(facets) || Boolean(filters.keyword);
}

/** Leads to the editor of a news alert's filters. */
export function AlertFiltersRow({ alert, onPress }: AlertFiltersRowProps) {
  const colors = useAppColors();
  const hasFilters = useHasFilters(alert);
  const color = hasFilters ? colors.link : colors.label;
  const judged = hasFilters ? 'alertsNews.filtersApplied' : 'alertsNews.noFiltersApplied';
  const title = t(hasFilters === undefined ? 'filtersCommon.title' : judged);

  return (
    <LineItem
      accessibilityRole="button"
      onPress={onPress}
      renderTitle={(style) => (
        <Text color={color} style={style}>
          {title}
        </Text>
      )}
      testId="filter-edit-button"
      title={title}
    >
      <Icon
        color={color}
        name={hasFilters ? 'Tavrin/filter-selected' : 'Tavrin/filter'}
        size={20}
      />
      <Icon color={color} name="Tavrin/edit-icon" size={20} style={styles.edit} />
    </LineItem>
  );
}

const styles = StyleSheet.create({ edit: { marginHorizontal: 2 * metrics.gridStep } });
