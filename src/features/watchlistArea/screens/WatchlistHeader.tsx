import { Animated, StyleSheet } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { useTabBarPlacement } from '@/components/screen/useTabBarPlacement';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type WatchlistHeaderProps = {
  name?: string;
  isTavrinWatchlist?: boolean;
  /** The list is being edited. */
  useEditMode?: boolean;
  /** Opens the choice of lists. */
  onWlMenuOpen: () => void;
};

/**
 * The name of the current list. It is where other screens have their tabs, and slides away like
 * them.
 */
export function WatchlistHeader({
  name,
  isTavrinWatchlist = false,
  useEditMode: isEditing = false,
  onWlMenuOpen,
}: WatchlistHeaderProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const placement = useTabBarPlacement({ isAnimated: true });
  const type = t(`watchlist.type.${isTavrinWatchlist ? 'tavrinWatchlists' : 'myWatchLists'}`);

  return (
    <Animated.View style={[styles.block, placement]}>
      <PressArea
        {...testIdProps('dropdown', { accessibilityLabel: name ? `${name}, ${type}` : type })}
        accessibilityHint="double tap to open watchlist selection sheet"
        accessibilityRole="button"
        onPress={onWlMenuOpen}
        style={styles.content}
      >
        {Boolean(name) && (
          <Text numberOfLines={1} style={styles.name} type="header">
            {name}
          </Text>
        )}
        <Text brandColor="label" numberOfLines={1} style={styles.type}>
          {type}
        </Text>
        {!isEditing && (
          <Icon color={colors.link} name="Tavrin/arrow" size={22} style={styles.arrow} />
        )}
      </PressArea>
    </Animated.View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    block: {
      zIndex: 16,
      width: '100%',
      backgroundColor: colors.panel,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
    },
    content: { alignItems: 'center', justifyContent: 'center', height: metrics.tabBarHeight },
    name: { maxWidth: '80%', fontSize: 16, lineHeight: 22 },
    type: { maxWidth: '80%', fontSize: 12, lineHeight: 16, textTransform: 'uppercase' },
    arrow: { position: 'absolute', right: 16, transform: [{ rotate: '90deg' }] },
  });
