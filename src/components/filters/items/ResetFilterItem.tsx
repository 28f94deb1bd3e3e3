import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';

import { LineItem, type LineItemProps } from '../../rows/LineItem';

/** The first row of a filter list: it resets the list, or ticks all of it. */
export function ResetFilterItem({
  title = t('filtersCommon.selectAll'),
  isParentAccessibile = false,
  ...rest
}: LineItemProps) {
  const colors = useAppColors();

  return (
    <LineItem
      {...rest}
      accessibilityRole="button"
      isParentAccessibile={isParentAccessibile}
      testId="reset-button"
      title={title}
      titleProps={{ accessibilityLabel: 'reset-all-button' }}
      titleStyle={{ color: colors.link }}
    />
  );
}
