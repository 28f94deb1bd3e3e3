import { StyleSheet } from 'react-native';

import { RadioButton } from '../../inputs/RadioButton';
import { LineItem, type LineItemProps } from '../../rows/LineItem';
import { HighlightableText } from '../../text/HighlightableText';
import { markStyle, withSelected } from './rowParts';

export type RadioFilterItemProps = LineItemProps & {
  isSelected?: boolean;
  /** Marked in the title. */
  highlightText?: string;
  /** A press on the button; one on the row calls `onPress`. */
  onToggle?: () => void;
};

/** One of several values, of which a single one can be chosen. */
export function RadioFilterItem({
  isSelected = false,
  highlightText,
  onToggle,
  title,
  testId,
  contentContainerStyle,
  ...rest
}: RadioFilterItemProps) {
  return (
    <LineItem
      {...rest}
      accessibilityRole="radio"
      contentContainerStyle={[styles.content, contentContainerStyle]}
      renderLeft={() => (
        <RadioButton
          isAccessible={false}
          isSelected={isSelected}
          onPress={onToggle}
          style={markStyle}
        />
      )}
      renderTitle={(titleStyle) => (
        <HighlightableText
          accessibilityLabel={title}
          accessibilityState={{ selected: isSelected }}
          highlightText={highlightText}
          style={titleStyle}
        >
          {title}
        </HighlightableText>
      )}
      selection={isSelected ? 'selected' : 'unselected'}
      testId={withSelected(testId, isSelected)}
      title={title}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingLeft: 0 } });
