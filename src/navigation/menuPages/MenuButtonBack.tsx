import { View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useScreenName } from '@/hooks/accessibility/useScreenName';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';

import { MenuButtonBase } from './MenuButtonBase';
import { menuRowStyleCreator } from './menuRowStyles';

type MenuButtonBackProps = {
  title: string;
  onPress: () => void;
  isContainerAccessible?: boolean;
};

/** The title of a menu page, with its back button. */
export function MenuButtonBack({ title, ...rest }: MenuButtonBackProps) {
  const colors = useAppColors();
  const styles = useThemeStyle(menuRowStyleCreator);
  useScreenName(title);

  return (
    <MenuButtonBase
      {...rest}
      hasBackButton
      renderContent={(pressed) => (
        <View
          {...(isIOS && {
            accessible: true,
            accessibilityLabel: title,
            accessibilityRole: 'header',
          })}
          style={styles.backRow}
        >
          <Icon color={colors.label} name="Tavrin/arrow2" size={14} testId="back-button" />
          <Text
            isHeaderView
            style={[styles.title, pressed && styles.pressedTitle]}
            testId={`${title}-heading`}
            type="header"
          >
            {title}
          </Text>
        </View>
      )}
      title={title}
    />
  );
}
