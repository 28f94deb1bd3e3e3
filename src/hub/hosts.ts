import type { StyleProp, TextStyle } from 'react-native';

import type { OverlayId } from './names';

/** The inputs of an overlay, handed to its component as they are. */
export type OverlayParams = {
  /** Called when the user dismisses the overlay, not when `hide` removes it. */
  onDismiss?: () => void;
  /** Inputs of the component that the overlay itself hosts. */
  props?: object;
  /** The article that the article sheet opens on. */
  itemId?: string;
  [name: string]: unknown;
};

export type OverlayRequest = {
  id: OverlayId;
  /** "push" (the default) stacks, or replaces a top entry of the same id; "reset" leaves this one only. */
  mode?: 'push' | 'reset';
  params?: OverlayParams;
};

export type DismissOptions = {
  /** Removes every overlay of the host. */
  hideAll?: boolean;
  /** Article sheets further down open on this article. */
  currentArticleId?: string;
};

export type OverlayManagerHandle = {
  show: (request: OverlayRequest) => void;
  hide: (options?: DismissOptions) => void;
  updateParams: (values: Record<string, unknown>) => void;
  /** The stack as last drawn, bottom first. */
  activeOverlays: readonly OverlayRequest[];
};

/** What the host adds to the params of every overlay that it draws. */
export type OverlayProps = {
  /** False on the first render, so that a sheet can slide in. */
  visible: boolean;
  /** Takes whatever a sheet passes on; only a record has a meaning. */
  onDismiss: (options?: DismissOptions | boolean) => void;
  /** True on the second host, whose sheets do not dim the overlay below them again. */
  multiOverlay: boolean;
};

export type NotificationAction = { title: string; onPress: () => void };

export type NotificationRequest = {
  /** May hold inline tokens such as `<{reportSupportError}>`. */
  message: string;
  title?: string;
  type?: 'primary' | 'secondary';
  /** The failure that the notice is about; the support link passes it on. */
  error?: unknown;
  isMessageBold?: boolean;
  actions?: NotificationAction[];
  bottom?: 'large' | 'medium' | 'small';
  /** Milliseconds fully shown. */
  hideTimeout?: number;
  /** Not called when an action was pressed. */
  onDismiss?: () => void;
  getInlineActionStyle?: (id: string) => StyleProp<TextStyle>;
  onInlineActionPress?: (id: string) => void;
  isFromErrorMiddleware?: boolean;
};

export type NotificationManagerHandle = {
  show: (request: NotificationRequest) => void;
  hide: () => void;
};

export type PushPreviewRequest = {
  itemType: 'articles' | 'prices' | 'reports';
  itemData: object;
};

export type PushNotificationManagerHandle = {
  show: (request: PushPreviewRequest) => void;
};

export type ModalImageRequest = {
  imageId: string;
  /** The infographic that the picture belongs to. */
  item?: object;
  infographics?: boolean;
  onDismiss?: () => void;
};

export type ModalMediaRequest = {
  safeURL: string;
  mimeType: string;
  onDismiss?: () => void;
};

export type ModalImageManagerHandle = {
  show: (request: ModalImageRequest) => void;
  play: (request: ModalMediaRequest) => void;
  hide: () => void;
};

export type SlidingToastHandle = {
  showToast: (request: { message: string }) => void;
  hideToast: () => void;
};
