import type { Ref } from 'react';
import { Animated, Keyboard, StyleSheet, View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';
import { testIdProps } from '@/utils/testIdProps';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import type { TabBarProps, TabRoute } from './tabBarTypes';

const MAX_LABEL_LENGTH = 30;

export const shortenTabLabel = (label: string) =>
  label.length > MAX_LABEL_LENGTH ? `${label.slice(0, MAX_LABEL_LENGTH)}...` : label;

type TabBarItemProps = Pick<TabBarProps, 'position' | 'jumpTo' | 'clickable' | 'closeFun'> & {
  route: TabRoute;
  label: string;
  index: number;
  tabCount: number;
  isActive: boolean;
  /** For the screen reader's focus. */
  pressAreaRef?: Ref<View>;
  saveWidth: (routeKey: string, width: number) => void;
};

/**
 * One tab: its label, the line that fades in when its page comes into view, and a close button.
 * Memoised, because a pager redraws its strip at every event.
 */
export const TabBarItem = memo(function TabBarItem({
  route,
  label,
  index,
  tabCount,
  isActive,
  position,
  jumpTo,
  clickable,
  closeFun,
  pressAreaRef,
  saveWidth,
}: TabBarItemProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const isClosable = Boolean(closeFun && route.editable);

  const opacity = position.interpolate({
    inputRange: [index - 1, index, index + 1],
    outputRange: [0, 1, 0],
    extrapolate: 'clamp',
  });

  const choose = () => {
    Keyboard.dismiss();
    // Moving the pager during the press would drop frames of the press itself.
    requestAnimationFrame(() => jumpTo(route.key));
  };

  return (
    <View
      onLayout={({ nativeEvent }) => saveWidth(route.key, nativeEvent.layout.width)}
      style={styles.tab}
    >
      <Animated.View pointerEvents="none" style={[styles.indicator, { opacity }]} />
      <PressArea
        {...testIdProps(route.name ?? route.key, {
          selected: isActive,
          accessibilityLabel: label.toUpperCase(),
        })}
        accessibilityHint={
          isIOS ? undefined : t('common.place', { place: index + 1, count: tabCount })
        }
        accessibilityRole={isIOS ? 'button' : 'tab'}
        disabled={!clickable}
        onPress={choose}
        ref={pressAreaRef}
        style={isClosable ? styles.closableBox : styles.box}
      >
        <Text
          isBold
          accessible={false}
          brandColor={isActive ? 'headText' : 'lightGray'}
          importantForAccessibility="no"
          numberOfLines={1}
          style={styles.label}
        >
          {shortenTabLabel(label)}
        </Text>
      </PressArea>
      {isClosable && (
        <Icon
          accessibilityLabel="close"
          color={isActive ? colors.accent : colors.fadeText}
          containerStyle={styles.closeButton}
          disabled={!isActive}
          name="AntDesign/closecircleo"
          onPress={() => closeFun?.(route.key)}
          size={20}
          testId="analytics-template-context-menu-button"
        />
      )}
    </View>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    tab: { flexDirection: 'row', alignItems: 'center' },
    indicator: {
      position: 'absolute',
      right: 0,
      // On the line below the strip.
      bottom: -2,
      left: 0,
      height: 2,
      backgroundColor: colors.headText,
    },
    box: { justifyContent: 'center', height: 48, paddingHorizontal: 2 * metrics.gridStep },
    closableBox: { justifyContent: 'center', height: 48, paddingLeft: 2 * metrics.gridStep },
    closeButton: { justifyContent: 'center', height: 48, paddingHorizontal: 2 * metrics.gridStep },
    label: { fontSize: 12, textTransform: 'uppercase' },
  });
