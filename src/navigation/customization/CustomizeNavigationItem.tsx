import { Pressable, StyleSheet } from 'react-native';

import { Icon, type IconName } from '@/components/pictures/Icon';
import { EditableListItem } from '@/components/rows/EditableListItem';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { ROW_GAP, ROW_HEIGHT } from './customizationStyles';

export type CustomizeNavigationItemProps = {
  title: string;
  icon: IconName;
  isSelected: boolean;
  /** The check box was pressed. */
  onPress: () => void;
  /** Starts to drag the row. */
  drag?: () => void;
  isCheckboxDisabled?: boolean;
  /** Null removes the drag handle. */
  rightIcon?: IconName | null;
  showDottedBorder?: boolean;
  /** Highlights a selected row. */
  highlighSelectedItem?: boolean;
  /** Test id of the title. */
  containerAccessibilityLabel?: string;
  /** Ends the spoken label of the drag handle. */
  rightIconHint?: string;
};

/** An entry that can stand on the bottom bar. */
export function CustomizeNavigationItem({
  title,
  icon,
  isSelected,
  onPress,
  drag,
  isCheckboxDisabled,
  rightIcon,
  showDottedBorder,
  highlighSelectedItem = false,
  containerAccessibilityLabel,
  rightIconHint,
}: CustomizeNavigationItemProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();

  return (
    <EditableListItem
      checkBocTitle={title}
      isCheckboxDisabled={isCheckboxDisabled}
      isParentAccessible={false}
      isSelectable
      isSelected={isSelected}
      itemDescription={title}
      onReorder={drag}
      onSelect={onPress}
      rightIcon={rightIcon}
      rightIconHint={rightIconHint}
      showDottedBorder={showDottedBorder}
      style={[styles.row, isSelected && highlighSelectedItem && styles.highlighted]}
    >
      <Pressable
        accessible={false}
        disabled={isCheckboxDisabled && !isSelected}
        onPress={onPress}
        style={styles.content}
        // The box is the control; its name is only a larger place to press.
        tabIndex={-1}
      >
        <Icon
          accessibilityLabel={title}
          color={isCheckboxDisabled ? colors.fadeText : colors.label}
          name={icon}
          size={24}
          style={styles.icon}
        />
        <Text
          brandColor={isCheckboxDisabled ? 'fadeText' : 'headText'}
          numberOfLines={1}
          style={styles.title}
          testId={containerAccessibilityLabel}
        >
          {title}
        </Text>
      </Pressable>
    </EditableListItem>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      height: ROW_HEIGHT,
      marginBottom: ROW_GAP,
      borderRadius: metrics.gridStep / 2,
    },
    highlighted: { backgroundColor: colors.fill },
    content: { flexDirection: 'row', alignItems: 'center', gap: 1.5 * metrics.gridStep },
    // Icons differ in width, but the titles must line up.
    icon: { width: 28, textAlign: 'center' },
    title: { flexShrink: 1, fontSize: 16 },
  });
