import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';

import { Icon, type IconName } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { LanguageOptions } from '@/i18n/languageOptions';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { getLanguage } from '@/store/settings/selectors';
import { testIdProps } from '@/utils/testIdProps';

import type { TabBarStyle } from './tabBarStyles';

export type TabBarButtonProps = {
  style: TabBarStyle;
  testId: string;
  iconName: IconName;
  label: string;
  isActive: boolean;
  isDisabled?: boolean;
  isMobileLandscape?: boolean;
  /** The button's index in the bar, from 0. */
  tabIndex: number;
  /** Whether a browser's Tab key stops here. The arrow keys lead to the other buttons. */
  isStop: boolean;
  /** The number of buttons in the bar. */
  buttonsCount: number;
  onPress?: () => void;
  /** What the screen reader says in place of the label. */
  accessibilityLabel?: string;
  /** Drawn over the button, such as the mark of unread items. */
  children?: ReactNode;
};

/** Languages whose labels keep their upper and lower case. */
const languagesWithOwnCase: readonly string[] = [
  LanguageOptions.Spanish,
  LanguageOptions.Portuguese,
];

export function TabBarButton({
  style,
  testId,
  iconName,
  label,
  isActive,
  isDisabled = false,
  isMobileLandscape = false,
  tabIndex,
  isStop,
  buttonsCount,
  onPress,
  accessibilityLabel = label,
  children,
}: TabBarButtonProps) {
  const language = useSelector(getLanguage);

  return (
    <PressArea
      {...testIdProps(testId, { selected: isActive, disabled: isDisabled, accessibilityLabel })}
      accessibilityHint={
        isIOS ? undefined : t('common.place', { place: tabIndex + 1, count: buttonsCount })
      }
      accessibilityRole={isIOS ? 'button' : 'tab'}
      disabled={isDisabled}
      onPress={onPress}
      // In the preview of the bar, buttons cannot be pressed.
      tabIndex={onPress && isStop ? 0 : -1}
      style={[
        style.tabButton,
        isDisabled && style.tabButtonDisabled,
        isMobileLandscape && style.landScapeMargin,
        isActive && style.tabTopBorder,
      ]}
    >
      <Icon name={iconName} size={25} style={[style.tabIcon, isActive && style.tabIconActive]} />
      <Text
        // In larger text the longest labels would be cut off, or touch.
        maxFontSizeMultiplier={1.1}
        numberOfLines={1}
        style={[
          style.tabTitle,
          !languagesWithOwnCase.includes(language) && style.tabTitleCapitalized,
          isActive && style.tabTitleActive,
        ]}
      >
        {label}
      </Text>
      {children}
    </PressArea>
  );
}
