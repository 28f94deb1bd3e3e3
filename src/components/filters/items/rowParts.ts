import type { ViewStyle } from 'react-native';

import { metrics } from '@/theme/metrics';

import type { LineItemProps } from '../../rows/LineItem';

/** The mark before a row's title: its box or radio button. */
export const markStyle: ViewStyle = {
  margin: metrics.defaultMargin,
  marginLeft: 2 * metrics.gridStep,
};

/** Adds the row's state to its id. An id that is a record has everything already. */
export const withSelected = (testId: LineItemProps['testId'], isSelected: boolean) =>
  typeof testId === 'string' ? { id: testId, selected: isSelected } : testId;

/** The row that holds the two ends of a period. */
export const dateFieldsStyle: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: metrics.gridStep,
  minHeight: 80,
  paddingLeft: 2 * metrics.gridStep,
  paddingRight: 2 * metrics.gridStep,
};
