import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { ColorKey } from '@/theme/colors';

import type { IconName } from './Icon';
import { Text, type TextProps } from './Text';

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
  /** False leaves out title and children and draws the slots only. */
  isExistSelectAll?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** The selectable row of filter sheets, editors and menus. */
export function LineItem({ title, onPress, disabled }: LineItemProps) {
  return (
    <Text disabled={disabled} onPress={onPress}>
      {title}
    </Text>
  );
}
