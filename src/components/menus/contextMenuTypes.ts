import type { ReactElement, ReactNode } from 'react';
import type { GestureResponderEvent, StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { TextKey } from '@/i18n/textKeys';
import type { IconName, OwnGlyphName } from '@/theme/iconGlyphTable';

/** One row of a context menu. */
export type ContextMenuLinkItem = {
  /** Needed when several rows have the same label. */
  key?: string;
  /** The label as it stands; wins over `translate`. */
  title?: string;
  translate?: TextKey;
  /** Fills "{{extraValue}}" in the translated label. */
  extraValue?: string | number;
  /** A glyph of the app's own icon font, unless `hasIconFamily` is set. */
  icon?: OwnGlyphName | IconName;
  /** `icon` names its family too: "Octicons/git-compare". */
  hasIconFamily?: boolean;
  isActive?: boolean;
  disabled?: boolean;
  selected?: boolean;
  /** An activity indicator takes the icon's place. */
  isLoading?: boolean;
  callback?: (event: GestureResponderEvent) => void;
  itemStyle?: StyleProp<ViewStyle>;
  textColorOverride?: StyleProp<TextStyle>;
  iconColorOverride?: StyleProp<TextStyle>;
};

/** How the body of a menu is drawn. Every menu passes these options on from its host. */
export type ContextMenuBodyOptions = {
  /** Drawn at the left end of the header row. */
  renderLeft?: () => ReactNode;
  /** Drawn at the right end of the header row, only together with `renderLeft`. */
  renderRight?: () => ReactNode;
  /** Stands between the header and the rows. */
  children?: ReactNode;
  /** Leaves room under the list. */
  useDefaultListStyle?: boolean;
  viewStyle?: StyleProp<ViewStyle>;
  /** Leaves disabled rows out. */
  hideDisable?: boolean;
  /** Cuts labels at their end instead of breaking them. */
  isEllipsEnd?: boolean;
};

export type ContextMenuBodyProps = ContextMenuBodyOptions & {
  linkItems?: readonly ContextMenuLinkItem[];
  /** Draws the header; a menu without one has no divider either. */
  contentRender?: () => ReactElement | null;
};

/** The props that every menu takes besides its own. */
export type MenuOptionsProps = ContextMenuBodyOptions & {
  /** Names of the wanted rows, in display order. */
  actionItems: readonly string[];
  /** Closes the sheet that shows the menu. */
  onDismiss?: () => void;
};
