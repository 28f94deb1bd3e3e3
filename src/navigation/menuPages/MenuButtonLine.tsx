import {
  type AccessibilityValue,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useSelector } from 'react-redux';

import { Icon, type IconName } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { getUnreadCount } from '@/features/alerts/feed/slice';
import { isFlagOpen } from '@/features/commodityMenu/menuVisibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';

import { MenuButtonBase } from './MenuButtonBase';
import { menuRowStyleCreator } from './menuRowStyles';

export type MenuButtonLineProps = {
  title: string;
  testId?: string;
  onPress: () => void;
  disabled?: boolean;
  rightIcon?: IconName | null;
  /** A feature flag that can hide the row. */
  visibilityFeatureFlag?: string;
  nodeVisible?: boolean;
  accessibilityValue?: AccessibilityValue;
  isContainerAccessible?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
};

/** One entry of a menu; a hidden one takes no room. */
export function MenuButtonLine({
  title,
  testId,
  disabled = false,
  rightIcon,
  visibilityFeatureFlag = '',
  nodeVisible = true,
  contentContainerStyle,
  titleStyle,
  ...rest
}: MenuButtonLineProps) {
  const colors = useAppColors();
  const styles = useThemeStyle(menuRowStyleCreator);
  const unreadCount = useSelector(getUnreadCount);

  if (!nodeVisible || !isFlagOpen(visibilityFeatureFlag)) return null;

  return (
    <MenuButtonBase
      {...rest}
      disabled={disabled}
      renderContent={(pressed) => (
        <View style={[styles.row, contentContainerStyle, disabled && styles.disabled]}>
          <View style={styles.titleLine}>
            <Text
              style={[styles.title, titleStyle, pressed && styles.pressedTitle]}
              testId={testId}
            >
              {title}
            </Text>
            {unreadCount > 0 && title === t('mainMenu.alertFeed') && <View style={styles.unread} />}
          </View>
          {rightIcon && <Icon color={colors.label} name={rightIcon} size={16} />}
        </View>
      )}
      testId={testId}
      title={title}
    />
  );
}
