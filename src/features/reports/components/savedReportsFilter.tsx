import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { SwitchFilterItem } from '@/components/filters/items/SwitchFilterItem';
import { t } from '@/i18n/t';
import { isShowFavorite } from '@/records/reports/facets';

/** The row "Saved Reports Only" of a filter sheet. */
export const savedReportsFilter: CommonFilterParams['customFilter'] = {
  defaultValue: { showFavorite: false },
  renderItem: (custom, setCustom) => (
    <SwitchFilterItem
      isSelected={isShowFavorite(custom)}
      onToggle={(showFavorite) => setCustom({ showFavorite })}
      testId="filter-item-toggle"
      title={t('reports.toggleName')}
    />
  ),
};
