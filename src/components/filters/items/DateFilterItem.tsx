import { StyleSheet } from 'react-native';

import { LineItem, type LineItemProps } from '../../rows/LineItem';
import { withSelected } from './rowParts';

export type DateFilterItemProps = LineItemProps & { isSelected?: boolean };

/** A row that holds date fields in place of a title. */
export function DateFilterItem({
  isSelected = false,
  testId,
  contentContainerStyle,
  ...rest
}: DateFilterItemProps) {
  return (
    <LineItem
      {...rest}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      holdsButtons
      isParentAccessibile={false}
      renderTitle={() => null}
      testId={withSelected(testId, isSelected)}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingLeft: 0 } });
