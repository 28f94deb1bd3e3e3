import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

/** What stands on the right of a header keeps its distance from the edge in landscape. */
export const landscapeRight = { paddingRight: 3 * metrics.gridStep };

/**
 * The room above a screen whose header is drawn over it. A stack that is not told draws all its
 * screens once more when it has measured that there is none. Readers have the header above.
 */
export const getRoomOfOwnHeader = (isScreenReaderEnabled: boolean) =>
  isScreenReaderEnabled ? undefined : { height: 0 };

/** The standard header of stacks: flat, or with a shadow on the routes that ask for one. */
export const headerStyleCreator = (colors: Palette) => ({
  header: {
    backgroundColor: colors.panel,
    shadowColor: 'transparent',
    elevation: 0,
    borderBottomWidth: 0,
  },
  shadowedHeader: {
    shadowColor: colors.shadow1,
    shadowOpacity: 1,
    shadowRadius: 4,
    shadowOffset: { width: 0, height: 4 },
    elevation: 10,
  },
  headerTitle: {
    color: colors.headText,
    fontSize: 16,
    fontFamily: fonts.regular,
  },
});
