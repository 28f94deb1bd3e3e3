import { useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { getIsSidePanVisible } from '@/features/workspace/selectors';
import { useMenuAnimation } from '@/hooks/animation/useMenuAnimation';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS, platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { useScreenReaderCover } from '../useScreenReaderCover';
import { BAR_HEIGHT, BottomMenuIcon, type BottomMenuLinkItem } from './BottomMenuIcon';
import { MorePopover } from './MorePopover';
import { NAME_HEIGHT, WorkspaceName } from './WorkspaceName';

export type WorkspaceBottomMenuProps = {
  linkItems?: readonly BottomMenuLinkItem[];
  /** Runs after "Exit" has gone back. */
  onExitCallback?: () => void;
  /** Shows a container in full. */
  onOpenContainer?: (containerId: string, index: number) => void;
  /** Whether a widget's full view or a price profile is below the bar. */
  isOverFullView?: boolean;
};

/** The bar slides out to the left by this much, or further in a window that needs it. */
const SLIDE = 1200;

/**
 * A window with less height, such as a phone in landscape, has no space for a widget and the bar.
 */
const MIN_HEIGHT = 500;

/** The bar that floats over a workspace, under its name. */
export function WorkspaceBottomMenu({
  linkItems = [],
  onExitCallback,
  onOpenContainer,
  isOverFullView = false,
}: WorkspaceBottomMenuProps) {
  const styles = useThemeStyle(styleCreator);
  const cover = useScreenReaderCover(useSelector(getIsSidePanVisible));
  const bottom = Math.max(useSafeAreaInsets().bottom, 2 * metrics.gridStep);
  const [opened, setOpened] = useState(false);
  const [areaWidth, setAreaWidth] = useState(0);
  const [barWidth, setBarWidth] = useState(0);
  const { animated, isMenuVisibile, showBtmMenu, hideBtmMenu } = useMenuAnimation({
    animRange: [0, -Math.max(SLIDE, areaWidth)],
    animDuration: 500,
  });

  // The bar would cover the end of a widget: its last rows, its time axis, its buttons.
  const isLow = useWindowDimensions().height < MIN_HEIGHT;
  if (isOverFullView && isLow) return null;
  const keepsRoom = isOverFullView && isMenuVisibile;

  const toggle = () => setOpened((isOpen) => !isOpen);

  return (
    <>
      {keepsRoom && <View style={{ height: bottom + BAR_HEIGHT + NAME_HEIGHT }} />}
      <View
        {...cover}
        onLayout={({ nativeEvent }) => setAreaWidth(nativeEvent.layout.width)}
        pointerEvents="box-none"
        style={[styles.area, { bottom }]}
      >
        <Animated.View
          aria-hidden={!isMenuVisibile}
          pointerEvents="box-none"
          style={[styles.menu, { transform: [{ translateX: animated }] }]}
        >
          {linkItems.length > 0 && <WorkspaceName />}
          <View
            onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
            style={[styles.pill, styles.bar]}
          >
            {linkItems.map((item) => (
              <BottomMenuIcon {...item} key={item.icon} />
            ))}
            <BottomMenuIcon
              {...(isIOS && { accessibilityHint: AppConstants.DOUBLE_TAP_TO_OPEN })}
              {...(platformName === 'android' && {
                accessibilityActions: [{ name: 'activate', label: 'open' }],
                onAccessibilityAction: toggle,
              })}
              accessibilityLabel="more"
              accessibilityState={{ selected: opened }}
              callback={toggle}
              icon="context_fill_icon"
              label={t('workspace.more')}
              testID="more-menu"
            />
          </View>
        </Animated.View>
        {!isMenuVisibile && (
          <View style={[styles.pill, styles.small]}>
            <BottomMenuIcon
              accessibilityLabel="show"
              callback={showBtmMenu}
              icon="tab_menu"
              label={t('workspace.menu')}
              testID="Menu-menu"
            />
          </View>
        )}
      </View>
      {opened && (
        <MorePopover
          anchor={{ right: (areaWidth - barWidth) / 2, bottom: bottom + BAR_HEIGHT }}
          onClose={() => setOpened(false)}
          onExitCallback={onExitCallback}
          onHide={hideBtmMenu}
          onOpenContainer={onOpenContainer}
        />
      )}
    </>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    area: { position: 'absolute', right: 0, left: 0 },
    menu: { alignItems: 'center', paddingHorizontal: metrics.gridStep },
    pill: {
      borderWidth: 1,
      borderRadius: BAR_HEIGHT / 2,
      borderColor: colors.border2,
      backgroundColor: colors.filterFill,
      boxShadow: `0 4px 16px ${colors.shadow1}`,
    },
    bar: { flexDirection: 'row', maxWidth: '100%', paddingHorizontal: 1.5 * metrics.gridStep },
    small: { position: 'absolute', bottom: 0, left: 2 * metrics.gridStep },
  });
