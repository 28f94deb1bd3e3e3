import { StyleSheet } from 'react-native';

import { Checkbox } from '../../inputs/Checkbox';
import type { Selection } from '../../lists/selection';
import { LineItem, type LineItemProps } from '../../rows/LineItem';
import { HighlightableText } from '../../text/HighlightableText';
import { markStyle } from './rowParts';

export type CheckboxFilterItemProps = Omit<LineItemProps, 'selection' | 'testId'> & {
  selection?: Selection;
  /** Marked in the title. */
  highlightText?: string;
  /** A press on the box; one on the row calls `onPress`. */
  onToggle?: () => void;
  testId?: string;
  /** Says what the box stands for; the title, unless given. */
  accessibilityLabel?: string;
};

/** One of several values, of which any number can be ticked. */
export function CheckboxFilterItem({
  selection = 'unselected',
  highlightText,
  onToggle,
  title,
  testId = '',
  accessibilityLabel = title,
  ...rest
}: CheckboxFilterItemProps) {
  return (
    <LineItem
      {...rest}
      accessibilityRole="checkbox"
      contentContainerStyle={styles.content}
      isParentAccessibile={false}
      renderLeft={() => (
        <Checkbox
          accessibilityLabel={accessibilityLabel}
          onPress={onToggle}
          selection={selection}
          style={markStyle}
          testId={testId ? `${testId}-checkbox` : 'checkbox'}
        />
      )}
      renderTitle={(titleStyle) => (
        <HighlightableText
          accessible={false}
          highlightText={highlightText}
          importantForAccessibility="no"
          style={titleStyle}
        >
          {title}
        </HighlightableText>
      )}
      selection={selection}
      testId={testId || undefined}
      title={title}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingLeft: 0 } });
