import type { ReactNode, Ref } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Text } from './Text';

export type BottomSheetHandle = {
  /** Slides the sheet out and then calls `onDismiss`; settles when that is done. */
  dismiss: () => Promise<void>;
};

export type BottomSheetProps = {
  ref?: Ref<BottomSheetHandle>;
  /** A change starts the slide in or out. */
  visible?: boolean;
  /** Asks the owner to close the sheet; a tap on the scrim passes `closeAll`. */
  onDismiss?: (closeAll?: boolean) => void;
  /** When set, a long drag springs back and does not close the sheet. */
  isDismissAllowed?: boolean;
  /** "right" on tablets and "bottom" otherwise, unless given. */
  behavior?: 'bottom' | 'right';
  /** The current theme, unless given. */
  theme?: 'light' | 'dark';
  title?: string;
  subTitle?: string;
  withCloseButton?: boolean;
  closeBtnRight?: boolean;
  /** The text action at the header's right, drawn only together with `onRightTextClick`. */
  rightText?: string;
  onRightTextClick?: () => void;
  /** Draws a header in place of the whole standard one, which also gives up the drag. */
  renderHeader?: () => ReactNode;
  /** Draws more after the standard parts of the header. */
  renderHeaderContent?: () => ReactNode;
  /** Draws the content and places the standard header itself. */
  renderContent?: (parts: { renderHeader: () => ReactNode }) => ReactNode;
  children?: ReactNode;
  contentHeaderStyle?: StyleProp<ViewStyle>;
  contentTitleStyle?: StyleProp<TextStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Replaces the style of the root. */
  customContainer?: StyleProp<ViewStyle>;
  /** Insets phone panels from both sides. */
  isGapScreen?: boolean;
  /** Set by the second overlay host: the sheet below is dimmed already. */
  multiOverlay?: boolean;
  forceOverlayStyle?: boolean;
  /** What a tap on the scrim hands to `onDismiss`. */
  closeAll?: boolean;
  /** Drawn inline inside a workspace pane: header and content only. */
  isFromWorkspace?: boolean;
  isLandScape?: boolean;
  isTablet?: boolean;
  isFromDocumentViewer?: boolean;
  /** Inputs of the overlay's inner component, of which only the height is read. */
  props?: { adjustHeight?: DimensionValue };
  /** Ends the topic on which the sheet announces its closing. */
  accessibilityFocusId?: string;
  isBroadcastAccessibilityEvent?: boolean;
  /** Accepted for the owners that pass it: the sheet keeps clear of the edges by itself. */
  safeAreaEdges?: readonly string[];
};

/** The sheet container of the app. */
export function BottomSheet({ visible, title, children }: BottomSheetProps) {
  if (!visible) return null;
  return (
    <View>
      <Text>{title}</Text>
      {children}
    </View>
  );
}
