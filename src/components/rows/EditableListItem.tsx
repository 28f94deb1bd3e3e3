import type { ReactNode } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Checkbox } from '../inputs/Checkbox';
import { Icon, type IconName } from '../pictures/Icon';
import { ReorderHandle } from './ReorderHandle';

export type EditableListItemProps = {
  /** The delete icon; null hides it, as callers do outside edit mode. */
  leftIcon?: IconName | null;
  leftIconStyle?: StyleProp<TextStyle>;
  onDelete?: () => void;
  /** While true the delete icon does nothing. */
  isLoading?: boolean;
  /** Shows a checkbox in place of the delete icon. */
  isSelectable?: boolean;
  isSelected?: boolean;
  onSelect?: () => void;
  isCheckboxDisabled?: boolean;
  /** Test id of the checkbox. */
  checkBocTitle?: string;
  children?: ReactNode;
  /** Whether the content is one stop of the screen reader. */
  isChildrenAccessibile?: boolean;
  /** The drag handle; null hides it. */
  rightIcon?: IconName | null;
  /** Starts the list's drag. Without it there is no handle. */
  onReorder?: () => void;
  /** Ends the spoken label of the handle. */
  rightIconHint?: string | number;
  /** Shows the edit button. */
  editMode?: boolean;
  onEditPress?: () => void;
  /** The row's spoken name. */
  itemDescription?: string;
  /** Whether the whole row is one stop of the screen reader. */
  isParentAccessible?: boolean;
  showDottedBorder?: boolean;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** The row of lists that can be edited: delete or select, the content, a handle to drag it by. */
export function EditableListItem({
  leftIcon = 'Tavrin/trash',
  leftIconStyle,
  onDelete,
  isLoading = false,
  isSelectable = false,
  isSelected = false,
  onSelect,
  isCheckboxDisabled = false,
  checkBocTitle = '',
  children,
  isChildrenAccessibile = true,
  rightIcon = 'Tavrin/hamburger',
  onReorder,
  rightIconHint = '',
  editMode = false,
  onEditPress,
  itemDescription = '',
  isParentAccessible = true,
  showDottedBorder = false,
  style,
  onLayout,
}: EditableListItemProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const { isTablet } = useTabletContext();

  return (
    <View
      accessible={isParentAccessible}
      onLayout={onLayout}
      style={[styles.row, showDottedBorder && styles.dottedBorder, style]}
    >
      {!!leftIcon && !isSelectable && (
        <Icon
          accessibilityLabel={itemDescription}
          accessibilityValue={{ text: 'delete' }}
          color={colors.accent}
          containerStyle={styles.control}
          hitSlop={metrics.hitSlopExtraSmall}
          name={leftIcon}
          onPress={() => !isLoading && onDelete?.()}
          size={isTablet ? 22 : 18}
          style={leftIconStyle}
          testId="delete-button"
        />
      )}
      {isSelectable && (
        <Checkbox
          accessibilityLabel={itemDescription}
          isDisabled={isCheckboxDisabled}
          onPress={onSelect}
          selection={isSelected ? 'selected' : 'unselected'}
          style={styles.checkbox}
          testId={checkBocTitle}
        />
      )}
      <View accessible={isChildrenAccessibile} style={styles.content}>
        {children}
      </View>
      {!!rightIcon && !!onReorder && (
        <ReorderHandle
          hint={rightIconHint}
          icon={rightIcon}
          name={itemDescription}
          onDrag={onReorder}
        />
      )}
      {editMode && (
        <Icon
          accessibilityLabel={itemDescription}
          accessibilityValue={{ text: 'edit' }}
          color={colors.link}
          containerStyle={styles.control}
          hitSlop={metrics.hitSlopExtraSmall}
          name="Tavrin/edit-icon"
          onPress={onEditPress}
          size={20}
          testId="calculation-edit-button"
        />
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
    dottedBorder: {
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderStyle: 'dotted',
      borderColor: colors.label,
    },
    control: { padding: 1.5 * metrics.gridStep },
    checkbox: { marginHorizontal: 1.5 * metrics.gridStep },
    content: { flex: 1 },
  });
