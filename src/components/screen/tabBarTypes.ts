import type { Animated, StyleProp, ViewStyle } from 'react-native';

/** A page of the pager as its tab needs it. */
export type TabRoute = {
  key: string;
  name?: string;
  /** Gives the tab a close button where the strip has a `closeFun`. */
  editable?: boolean;
};

export type TabOptions = { tabBarLabel?: unknown; title?: string };

/** The props that a tab strip gets from its pager, and those that a screen adds. */
export type TabBarProps = {
  state: { index: number; routes: readonly TabRoute[] };
  /** Shows the page of that key. */
  jumpTo: (key: string) => void;
  /** The pager's position: a tab's index, and fractions between two while it is swiped. */
  position: Animated.AnimatedInterpolation<number> | Animated.Value;
  /** By route key. Without them a tab shows its route's name. */
  descriptors?: Readonly<Record<string, { options: TabOptions } | undefined>>;
  /** Hides the strip while another screen is in front. */
  hideUnfocused?: boolean;
  /** Whether tabs react to taps. */
  clickable?: boolean;
  /** Lets a long press drag a tab to another place. */
  draggable?: boolean;
  /** Receives the routes in their new order. */
  onDragEnd?: (result: { data: TabRoute[] }) => void;
  /** Closes the tab of that key; called by the close button of editable tabs. */
  closeFun?: ((key: string) => void) | null;
  isCenterAlign?: boolean;
  showBottomLine?: boolean;
  /** Fills the strip with the colour of panels. */
  useDefaultColor?: boolean;
  /** Lets the strip move with the collapsing header. */
  isAnimated?: boolean;
  /** The strip stands below the price profile's header. */
  isPriceProfile?: boolean;
  /** The strip stands below the watchlist's header. */
  withCustomView?: boolean;
  /** Brings the active tab into view when it becomes true. */
  forceScroll?: boolean;
  /** Brings the active tab into view a while after the screen has come to the front. */
  autoFocus?: boolean;
  /** Keeps the tabs within reach of the screen reader while a dialog is open. */
  alwaysAccessible?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Called with the active tab's index at first and after every change. */
  onTabChange?: (index: number) => void;
  testID?: string;
};
