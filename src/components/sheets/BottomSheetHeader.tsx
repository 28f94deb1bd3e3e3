import type { ReactNode, Ref } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { colors, type ThemeName } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { themeStyles } from '@/theme/themeStyles';
import { testIdProps } from '@/utils/testIdProps';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import { bottomSheetStyles } from './bottomSheetStyles';

export type BottomSheetHeaderProps = {
  /** Receives the left close button, for the screen reader's focus. */
  closeButtonRef?: Ref<View>;
  theme: ThemeName;
  /** Draws the handle of sheets that can be dragged. */
  withHandle: boolean;
  onClose: () => void;
  title?: string;
  subTitle?: string;
  withCloseButton?: boolean;
  closeBtnRight?: boolean;
  /** The text action at the header's right, drawn only together with `onRightTextClick`. */
  rightText?: string;
  onRightTextClick?: () => void;
  /** Draws more after the standard parts of the header. */
  renderHeaderContent?: () => ReactNode;
  contentHeaderStyle?: StyleProp<ViewStyle>;
  contentTitleStyle?: StyleProp<TextStyle>;
};

const ANY_LAYOUT = { isPortrait: true, isTablet: false };

/** The standard header of a sheet. */
export function BottomSheetHeader({
  closeButtonRef,
  theme,
  withHandle,
  onClose,
  title,
  subTitle,
  withCloseButton = false,
  closeBtnRight = false,
  rightText,
  onRightTextClick,
  renderHeaderContent,
  contentHeaderStyle,
  contentTitleStyle,
}: BottomSheetHeaderProps) {
  const palette = colors[theme];
  const styles = themeStyles(bottomSheetStyles, palette, ANY_LAYOUT);

  const renderClose = (pressAreaRef?: Ref<View>) => (
    <Icon
      pressAreaRef={pressAreaRef}
      accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
      color={palette.grey33}
      hitSlop={metrics.hitSlopSmall}
      name="Tavrin/cross"
      onPress={onClose}
      size={22}
      testId="close-button"
    />
  );

  return (
    <View
      {...testIdProps('sheet-header')}
      importantForAccessibility="no"
      style={[
        styles.header,
        withHandle && styles.headerBelowHandle,
        closeBtnRight && styles.tallHeader,
        contentHeaderStyle,
      ]}
    >
      {withHandle && (
        <PressArea
          accessibilityElementsHidden={withCloseButton}
          accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
          accessibilityRole="button"
          hitSlop={metrics.hitSlopExtraSmall}
          importantForAccessibility={withCloseButton ? 'no-hide-descendants' : 'yes'}
          onPress={onClose}
          style={styles.handleArea}
        >
          <View style={styles.handle} />
        </PressArea>
      )}
      {withCloseButton && <View style={styles.leftClose}>{renderClose(closeButtonRef)}</View>}
      {!!title && (
        <Text
          accessible
          isHeaderView
          accessibilityLabel={title}
          numberOfLines={2}
          style={[
            styles.title,
            withCloseButton && styles.titleBetweenButtons,
            rightText && styles.titleBesideText,
            closeBtnRight && styles.startTitle,
            contentTitleStyle,
          ]}
          testId={title}
        >
          {title}
        </Text>
      )}
      {!!subTitle && (
        <Text
          accessible
          accessibilityLabel={subTitle}
          style={[
            styles.subTitle,
            withCloseButton && styles.titleBetweenButtons,
            closeBtnRight && styles.startSubTitle,
          ]}
          testId={subTitle}
        >
          {subTitle}
        </Text>
      )}
      {closeBtnRight && <View style={styles.rightClose}>{renderClose()}</View>}
      {!!rightText && onRightTextClick && (
        <Text
          accessibilityLabel={rightText}
          containerStyle={styles.action}
          onPress={onRightTextClick}
          style={styles.actionText}
          testId={rightText}
        >
          {rightText}
        </Text>
      )}
      {renderHeaderContent?.()}
    </View>
  );
}
