import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { Animated, ScrollView, StyleSheet, type View } from 'react-native';
import Sortable from 'react-native-sortables';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { isIOS, platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

import { TabBarItem } from './TabBarItem';
import type { TabBarProps, TabOptions, TabRoute } from './tabBarTypes';
import { useActiveTabInView } from './useActiveTabInView';
import { useTabBarPlacement } from './useTabBarPlacement';

/** The strip of tabs above a pager. */
export function TabBar({
  state,
  jumpTo,
  position,
  descriptors,
  hideUnfocused = true,
  clickable = true,
  draggable = false,
  onDragEnd,
  closeFun = null,
  isCenterAlign = true,
  showBottomLine = true,
  useDefaultColor = true,
  isAnimated = true,
  isPriceProfile = false,
  withCustomView = false,
  forceScroll = false,
  autoFocus = false,
  alwaysAccessible = false,
  contentContainerStyle,
  onTabChange,
  testID,
}: TabBarProps) {
  const styles = useThemeStyle(styleCreator);
  const placement = useTabBarPlacement({ isAnimated, isPriceProfile, withCustomView });
  const isFocused = useIsFocused();
  const [isScreenReaderOn, isWithinReach] = useAccessibility();
  const { index: activeIndex, routes } = state;
  const { scroller, saveWidth } = useActiveTabInView({
    activeIndex,
    routes,
    forceScroll,
    autoFocus,
  });
  const activeTab = useRef<View>(null);

  const reportTab = useEffectEvent((index: number) => onTabChange?.(index));
  useEffect(() => {
    reportTab(activeIndex);
  }, [activeIndex]);

  useEffect(() => {
    if (isIOS && isScreenReaderOn) void setAccessibilityFocusOnElement(activeTab.current);
  }, [activeIndex, isScreenReaderOn]);

  if (hideUnfocused && !isFocused) return null;

  const tabs = routes.map((route, index) => {
    const isActive = index === activeIndex;
    return (
      <TabBarItem
        key={route.key}
        clickable={clickable}
        closeFun={closeFun}
        index={index}
        isActive={isActive}
        jumpTo={jumpTo}
        label={getLabel(route, descriptors?.[route.key]?.options)}
        position={position}
        route={route}
        saveWidth={saveWidth}
        pressAreaRef={isActive && isScreenReaderOn ? activeTab : undefined}
        tabCount={routes.length}
      />
    );
  });

  return (
    <Animated.View
      {...accessibilityProps({
        accessible: platformName === 'android',
        accessibilityRole: isIOS ? 'tabbar' : stripRole,
      })}
      style={[
        styles.strip,
        useDefaultColor && styles.filled,
        showBottomLine && styles.bottomLine,
        placement,
      ]}
      testID={testID}
    >
      <ScrollView
        {...accessibilityProps({
          importantForAccessibility:
            alwaysAccessible || isWithinReach ? 'yes' : 'no-hide-descendants',
        })}
        horizontal
        contentContainerStyle={[
          styles.content,
          isCenterAlign && styles.centred,
          contentContainerStyle,
        ]}
        keyboardShouldPersistTaps="always"
        ref={scroller}
        showsHorizontalScrollIndicator={false}
      >
        {draggable ? (
          <Sortable.Flex
            flexWrap="nowrap"
            onDragEnd={({ order }) => onDragEnd?.({ data: order([...routes]) })}
          >
            {tabs}
          </Sortable.Flex>
        ) : (
          tabs
        )}
      </ScrollView>
    </Animated.View>
  );
}

/** In a browser, tabs are only recognised inside a tab list. */
const stripRole = platformName === 'web' ? 'tablist' : 'list';

function getLabel(route: TabRoute, options?: TabOptions): string {
  if (typeof options?.tabBarLabel === 'string') return options.tabBarLabel;
  return options?.title ?? route.name ?? '';
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    strip: {
      zIndex: 16,
      width: '100%',
      height: metrics.tabBarHeight,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
      elevation: 16,
    },
    filled: { backgroundColor: colors.panel },
    bottomLine: { borderBottomWidth: 2, borderBottomColor: colors.border2 },
    content: { flexGrow: 1, alignItems: 'center', overflow: 'visible' },
    centred: { justifyContent: 'center' },
  });
