import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import type { ThemeLayout } from '@/theme/themeStyles';

const { gridStep } = metrics;

export const tabBarStyleCreator = (colors: Palette, { isTablet }: ThemeLayout) =>
  ({
    container: {
      backgroundColor: colors.panel,
      shadowColor: colors.shadow1,
      shadowOpacity: 1,
      shadowRadius: 8,
      shadowOffset: { width: 0, height: -2 },
      elevation: 16,
    },
    tabNavigationContainer: {
      flexDirection: 'row',
      justifyContent: isTablet ? 'center' : 'space-between',
      paddingHorizontal: isTablet ? 0 : gridStep / 2,
    },
    /** A single entry is placed near the thumb. */
    singleMenuItem: { justifyContent: isTablet ? 'center' : 'flex-end' },
    mobileLandScape: { justifyContent: 'center' },

    customizeButton: {
      alignSelf: 'center',
      marginTop: isTablet ? 1.5 * gridStep : gridStep,
      paddingHorizontal: isTablet ? 3 * gridStep : 2 * gridStep,
      paddingVertical: isTablet ? gridStep : gridStep / 2,
      borderRadius: 2.5 * gridStep,
      borderWidth: 1,
      borderColor: colors.border2,
    },
    customizeText: { color: colors.link, fontSize: isTablet ? 16 : 12 },

    tabButton: {
      height: isTablet ? 80 : 49,
      flexGrow: isTablet ? 0 : 1,
      // Some languages need more room for one label than an equal share gives.
      flexShrink: isTablet ? 0 : 1,
      maxWidth: isTablet ? undefined : 120,
      minWidth: isTablet ? 72 : undefined,
      alignItems: 'center',
      justifyContent: 'center',
      marginHorizontal: isTablet ? 3 * gridStep : 0,
      // Space for the mark of the active tab, so that nothing moves when it appears.
      borderTopWidth: 2,
      borderTopColor: 'transparent',
    },
    tabButtonDisabled: { opacity: 0.3 },
    landScapeMargin: { marginRight: 30 },
    tabTopBorder: { borderTopColor: colors.accent },
    tabIcon: { fontSize: 25, color: colors.lightGray },
    tabIconActive: { color: colors.accent },
    tabTitle: {
      color: colors.lightGray,
      fontFamily: fonts.regular,
      fontSize: isTablet ? 14 : 12,
      textAlign: 'center',
    },
    tabTitleCapitalized: { textTransform: 'capitalize' },
    tabTitleActive: { color: colors.accent },
    /** At the upper right of the icon, which stands in the middle. */
    tabBadgeContainer: {
      position: 'absolute',
      top: isTablet ? 2 * gridStep : gridStep / 2,
      left: '50%',
      marginLeft: 1.25 * gridStep,
      width: gridStep,
      height: gridStep,
      borderRadius: gridStep / 2,
      backgroundColor: colors.accent,
    },
  }) as const;

export type TabBarStyle = ReturnType<typeof tabBarStyleCreator>;
