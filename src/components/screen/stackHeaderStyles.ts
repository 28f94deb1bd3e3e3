import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

/** Keeps the right side of a header away from the edge in landscape. */
export const landscapeRight = { paddingRight: 3 * metrics.gridStep };

/**
 * The height of a header that the screen draws itself, which is 0 for the stack. Without this value
 * the stack would draw all its screens once more after measuring. With a screen reader on, the
 * stack has a header of its own.
 */
export const getRoomOfOwnHeader = (isScreenReaderEnabled: boolean) =>
  isScreenReaderEnabled ? undefined : { height: 0 };

/** For headers with nothing at the right: iPhones keep room for the words of a back button. */
export const wideTitle = { headerBackButtonDisplayMode: 'minimal' } as const;

/** A header stays as high as it is for those who read larger texts, and cuts what does not fit. */
export const twoLineTitle = { numberOfLines: 2, maxFontSizeMultiplier: 1.1 };

/** The standard header of stacks: flat, or with a shadow on the routes that ask for one. */
export const headerStyleCreator = (colors: Palette) => ({
  header: {
    backgroundColor: colors.panel,
    shadowColor: 'transparent',
    elevation: 0,
    borderBottomWidth: 0,
  },
  // Below the header only: that of the last screen waits right beside this one, and would draw a
  // line along its edge.
  shadowedHeader: { boxShadow: `0 8px 4px -4px ${colors.shadow1}` },
  headerTitle: {
    color: colors.headText,
    fontSize: 16,
    fontFamily: fonts.regular,
  },
});
