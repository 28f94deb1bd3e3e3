import { use } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { PanGestureHandler } from 'react-native-gesture-handler';

import { Icon } from '@/components/pictures/Icon';
import { HEADER_MIN_HEIGHT } from '@/components/sheets/bottomSheetStyles';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import type { ArticlePlace } from '../types';
import { HeaderButtons, type HeaderArticle } from './HeaderButtons';
import { NewsDetailsBottomSheetContext } from './NewsDetailsBottomSheetContext';

type NewsDetailsHeaderProps = ArticlePlace & {
  /** The article that the buttons share and save; without it there are no buttons. */
  item?: HeaderArticle;
};

/** The top of every page of the sheet, by which the whole sheet can be dragged. */
export function NewsDetailsHeader({ item, location, location_name }: NewsDetailsHeaderProps) {
  const styles = useThemeStyle(styleCreator);
  const { title = '', ...sheet } = use(NewsDetailsBottomSheetContext);

  return (
    <PanGestureHandler
      onGestureEvent={sheet.onGestureEvent}
      onHandlerStateChange={sheet.onHandlerStateChange}
    >
      {/* The sheet follows the finger by a native event, which only an animated view can take. */}
      <Animated.View
        {...testIdProps(`sheet-header-${title}`)}
        collapsable={false}
        importantForAccessibility="no"
        style={styles.header}
      >
        <View style={styles.handle} />
        <View style={styles.side}>
          <Icon
            accessibilityLabel="close"
            color={styles.closeIcon.color}
            hitSlop={metrics.hitSlopSmall}
            name="Tavrin/cross"
            onPress={sheet.onClose}
            size={20}
            testId="close-button"
          />
        </View>
        {title.trim() !== '' && (
          <Text isHeaderView numberOfLines={1} style={styles.title} testId={`${title}-heading`}>
            {title}
          </Text>
        )}
        <View style={[styles.side, styles.buttons]}>
          {item && <HeaderButtons item={item} location={location} location_name={location_name} />}
        </View>
      </Animated.View>
    </PanGestureHandler>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    header: {
      zIndex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: HEADER_MIN_HEIGHT,
      paddingHorizontal: 2 * metrics.gridStep,
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      borderBottomWidth: 1,
      borderBottomColor: colors.fadeLine,
      backgroundColor: colors.panel,
      userSelect: 'none',
    },
    handle: {
      position: 'absolute',
      top: 4,
      left: '50%',
      width: 32,
      height: 4,
      marginLeft: -16,
      borderRadius: 4,
      backgroundColor: colors.label,
    },
    closeIcon: { color: colors.grey33 },
    title: { flexShrink: 1, fontSize: 16, textAlign: 'center', color: colors.headText },
    // Two sides of the same width keep the title centred.
    side: { flexGrow: 1, flexBasis: 72 },
    buttons: { alignItems: 'flex-end' },
  });
