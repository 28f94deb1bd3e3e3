import type { ReactNode } from 'react';
import { type AccessibilityValue, Pressable, type PressableProps } from 'react-native';
import { useSelector } from 'react-redux';

import { getUnreadCount } from '@/features/alerts/feed/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { testIdProps } from '@/utils/testIdProps';

import { getSpokenTitle } from '../menu/getSpokenTitle';

export type MenuButtonBaseProps = Omit<PressableProps, 'children' | 'style' | 'testID'> & {
  testId?: string;
  title: string;
  renderContent: (pressed: boolean) => ReactNode;
  /** False leaves the stops of the screen reader to the content. */
  isContainerAccessible?: boolean;
  hasBackButton?: boolean;
  accessibilityValue?: AccessibilityValue;
  disabled?: boolean;
};

/** The touch area of every row of the menus. */
export function MenuButtonBase({
  testId,
  title,
  renderContent,
  isContainerAccessible = true,
  hasBackButton = false,
  disabled = false,
  ...rest
}: MenuButtonBaseProps) {
  const colors = useAppColors();
  const hasUnreadAlerts = useSelector(getUnreadCount) > 0;

  return (
    <Pressable
      {...rest}
      {...testIdProps(testId, {
        disabled,
        accessibilityLabel: getSpokenTitle(title, hasUnreadAlerts),
      })}
      accessibilityRole={hasBackButton ? 'header' : 'button'}
      accessible={isContainerAccessible}
      disabled={disabled}
      style={({ pressed }) => pressed && { backgroundColor: colors.fadeLine }}
    >
      {({ pressed }) => renderContent(pressed)}
    </Pressable>
  );
}
