import type { StyleProp, TextStyle } from 'react-native';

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
  /** The notice is there for its actions, so that a screen reader offers them, too. */
  isOffer?: boolean;
  bottom?: 'large' | 'medium' | 'small';
  /** Milliseconds fully shown. */
  hideTimeout?: number;
  /** Not called when an action was pressed. */
  onDismiss?: () => void;
  getInlineActionStyle?: (id: string) => StyleProp<TextStyle>;
  onInlineActionPress?: (id: string) => void;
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
  isOpen: boolean;
};

export type SlidingToastHandle = {
  showToast: (request: { message: string }) => void;
  hideToast: () => void;
};
