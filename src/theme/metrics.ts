/** The same distance on each side, for enlarged touch areas. */
const allAround = (inset: number) => ({ top: inset, right: inset, bottom: inset, left: inset });

/** Layout values, in points. Spacing is a multiple, or a half, of `gridStep`. */
export const metrics = {
  gridStep: 8,
  tabBarHeight: 52,
  /** How far headers hide on scrolling: on phones with a top inset; `tabBarHeight` elsewhere. */
  tabBarDiffClamp: 18,
  /** Kept free under scrolled content, so that its last entry clears the bottom bar. */
  bottomBarHeight: 80,
  hitSlopSmall: allAround(16),
  hitSlopExtraSmall: allAround(12),
  defaultMargin: 12,
  defaultMarginTop: 16,
  offlineBarHeight: 44,
  tabSwitchheight: 60,
  /**
   * Width of a form's submit button on tablets: as wide as the screen it would not look like a
   * button.
   */
  tabletSubmitWidth: 343,
  landScapeMobileHeaderHeight: 44,
} as const;

/** How far above the bottom edge a notice stands. */
export const BottomOffset = {
  large: 'large',
  medium: 'medium',
  small: 'small',
} as const;
export type BottomOffset = (typeof BottomOffset)[keyof typeof BottomOffset];
