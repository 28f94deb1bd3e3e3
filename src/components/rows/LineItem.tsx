import { type ReactNode, useState } from 'react';
import {
  type AccessibilityActionEvent,
  type AccessibilityProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS, platformName } from '@/platform/device/device';
import type { ColorKey, Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Icon, type IconName } from '../pictures/Icon';
import { Text, type TextProps } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type LineItemRole = 'button' | 'checkbox' | 'radio' | 'togglebutton';

export type LineItemProps = {
  /** The row's text and its spoken label. */
  title?: string;
  /** Second line; also the row's spoken value. */
  subTitle?: string;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityRole?: LineItemRole;
  /** "selected" marks a selected row; anything else an unselected one. */
  selection?: string;
  /** Whether the whole row is one stop of the screen reader. */
  isParentAccessibile?: boolean;
  /** The title, unless given. */
  testId?: string | { id: string };
  renderTitle?: (titleStyle: StyleProp<TextStyle>) => ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  titleProps?: TextProps;
  renderLeft?: () => ReactNode;
  renderRight?: () => ReactNode;
  /** Drawn after the title, inside the pressable content. */
  children?: ReactNode;
  /** An expand icon, which takes the place of `renderRight`. */
  rightIcon?: IconName;
  rightIconColor?: ColorKey;
  /** Where the expand icon starts. */
  isExpanded?: boolean;
  /** The row holds a keyword field. */
  isInputKeyword?: boolean;
  /** The children are buttons. A browser does not allow buttons inside a button. */
  holdsButtons?: boolean;
  /** False leaves out title and children and draws the slots only. */
  isExistSelectAll?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** These rows hold a field or act on the whole list: the screen reader stops at their parts. */
const FIELD_TITLES = ['Keyword', 'Custom', 'UWI/API'];
const LIST_TITLES = ['Select All', 'Reset All'];

const EXPANDED_ICON: IconName = 'Entypo/chevron-thin-up';

function actionLabel(title: string, role: LineItemRole) {
  if (LIST_TITLES.includes(title)) return 'activate';
  return role === 'togglebutton' ? 'toggle' : 'select';
}

const isWeb = platformName === 'web';
const hiddenFromBrowser = { importantForAccessibility: 'no-hide-descendants' } as const;

/** The selectable row of filter sheets, editors and menus. */
export function LineItem(props: LineItemProps) {
  // A new key when the selection changes, because the screen readers of phones only read the new
  // state of a new element. In a browser, the row would lose the keyboard focus.
  return <Row key={isWeb ? undefined : String(props.selection === 'selected')} {...props} />;
}

function Row({
  title = '',
  subTitle,
  onPress,
  disabled = false,
  accessibilityRole = 'button',
  selection,
  isParentAccessibile = true,
  testId,
  renderTitle,
  titleStyle,
  titleProps,
  renderLeft,
  renderRight,
  children,
  rightIcon,
  rightIconColor = 'label',
  isExpanded: startsExpanded = false,
  isInputKeyword = false,
  holdsButtons = false,
  isExistSelectAll = true,
  style,
  contentContainerStyle,
}: LineItemProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const [isScreenReaderOn] = useAccessibility();
  const [isExpanded, setIsExpanded] = useState(startsExpanded);

  const isCheckbox = accessibilityRole === 'checkbox';
  const isListRow = LIST_TITLES.includes(title);
  const isFieldRow = FIELD_TITLES.includes(title);
  // The checkbox before the title already has its name and its action.
  const isSaidByBox = isWeb && isCheckbox && !isParentAccessibile;
  const id = typeof testId === 'object' ? testId.id : (testId ?? title);
  const hint =
    accessibilityRole === 'togglebutton' ? 'double tap to toggle' : 'double tap to select';
  const titleStyles = [
    styles.title,
    isInputKeyword && isScreenReaderOn && styles.titleAboveField,
    titleStyle,
  ];

  const identity: AccessibilityProps = {
    accessibilityLabel: title,
    accessibilityRole,
    accessibilityState:
      accessibilityRole === 'button' ? { disabled } : { checked: selection === 'selected' },
    accessibilityValue: { text: subTitle },
  };

  const handleAction = ({ nativeEvent }: AccessibilityActionEvent) => {
    if (nativeEvent.actionName === 'activate') onPress?.();
  };
  const handleExpand = () => {
    setIsExpanded(!isExpanded);
    setTimeout(() => onPress?.(), 0);
  };

  const shownTitle = renderTitle ? (
    renderTitle(titleStyles)
  ) : (
    <Text style={titleStyles} testId={title} type="header" {...titleProps}>
      {title}
    </Text>
  );

  const titles = (shownTitle || subTitle) && (
    <View importantForAccessibility="no" style={styles.titles}>
      {shownTitle}
      {!!subTitle && (
        <Text numberOfLines={1} style={styles.subTitle}>
          {subTitle}
        </Text>
      )}
    </View>
  );

  return (
    <View
      testID={id}
      // In a browser, screen readers stop at the element that can be pressed.
      {...(!isWeb && identity)}
      importantForAccessibility={isListRow || isFieldRow || isCheckbox ? 'no' : 'yes'}
      accessibilityActions={
        isIOS || disabled
          ? undefined
          : [{ name: 'activate', label: actionLabel(title, accessibilityRole) }]
      }
      accessibilityHint={isIOS && !disabled ? hint : undefined}
      accessible={isParentAccessibile}
      onAccessibilityAction={disabled ? undefined : handleAction}
      style={[styles.row, style]}
    >
      {renderLeft?.()}
      {isInputKeyword && (
        // In a browser a text field inside a button cannot be reached.
        <View style={[styles.content, contentContainerStyle]}>
          {titles}
          {children}
        </View>
      )}
      {isExistSelectAll && !isInputKeyword && (
        <PressArea
          accessibilityElementsHidden={isIOS && isCheckbox}
          accessibilityLabel={title}
          accessibilityRole="button"
          {...(isWeb && !isSaidByBox && identity)}
          accessible={!isFieldRow}
          disabled={disabled || !onPress}
          importantForAccessibility={isListRow ? 'yes' : 'no'}
          {...(isWeb &&
            holdsButtons && { role: 'group', accessibilityRole: undefined, focusable: false })}
          {...(isSaidByBox && hiddenFromBrowser)}
          onPress={onPress}
          style={[styles.content, !!subTitle && styles.ofTwoLines, contentContainerStyle]}
        >
          {titles}
          {children}
        </PressArea>
      )}
      {rightIcon ? (
        <PressArea
          accessibilityHint={
            isIOS
              ? `double tap to ${rightIcon === EXPANDED_ICON ? 'collapsed' : 'expanded'}`
              : undefined
          }
          accessibilityLabel={title}
          accessibilityRole="button"
          accessibilityState={{ expanded: isExpanded }}
          accessible={!isParentAccessibile}
          disabled={disabled}
          hitSlop={{ top: 12, bottom: 12 }}
          importantForAccessibility={isParentAccessibile ? 'no' : 'yes'}
          // The row itself does the same.
          {...(isWeb && isParentAccessibile && hiddenFromBrowser)}
          onPress={handleExpand}
          style={styles.expand}
        >
          <Icon color={colors[rightIconColor]} name={rightIcon} size={24} />
        </PressArea>
      ) : (
        renderRight?.()
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    content: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 48,
      paddingLeft: 2 * metrics.gridStep,
    },
    ofTwoLines: { paddingVertical: metrics.gridStep },
    expand: { paddingHorizontal: 2 * metrics.gridStep },
    titles: { flex: 1 },
    title: { fontSize: 16, color: colors.headText },
    titleAboveField: { marginTop: 2 * metrics.gridStep },
    subTitle: { fontSize: 14, color: colors.label },
  });
