import type { ComponentType } from 'react';

import type { ScreenNavigation } from '@/hub/routes';

import type { WidgetData } from './types';

/**
 * What a widget can count on. Each kind is drawn twice from the same saved data: in full, once for
 * every visited tab of the open container, and on the container's card. Both stand in an error
 * boundary, in a box of a fixed size that they fill with `flex: 1`. See `useWidget` for the way back.
 */
type SharedProps = {
  /** What the tab has saved. It comes from the service, so a kind reads its members through a shape. */
  widgetTabData: WidgetData;
  /** The id of this tab, shown or not. */
  activeWidgetId: string;
  /** This is the tab that its container shows; always so on a card. */
  isActiveWidget: boolean;
  /** The place of the tab that the container shows. */
  activeWidgetIndex: number;
  /** The kind's title, as the menu of widgets gives it. */
  widgetMainTitle: string;
  /** The open workspace is a public one. */
  isPublic: boolean;
};

/** The full view of one tab. It stays mounted, out of sight, while another tab is shown. */
export type WidgetProps = SharedProps & {
  isMiniView?: false;
  viewType: 'Carousel';
  currentContainer: { id: string };
  /** The workspace's own stack, which has the price profile; the app's where there is none. */
  widgetNavigation: ScreenNavigation;
};

/**
 * The card of a container: a picture that takes no touches. It is mounted only near the window, anew
 * for each tab, and stays mounted behind the full view.
 */
export type MiniWidgetProps<CardData = unknown> = SharedProps & {
  isMiniView: true;
  containerId: string;
  /** What the full view of this tab published last; until then the card loads for itself. */
  updatedData: CardData | null;
  /** Neither the full view nor a price profile covers the cards. */
  isListFocused: boolean;
  /** The container's place in its page. */
  activeCarouselIndex: number;
};

/** For a component that draws both, and tells them apart by `isMiniView`. */
export type AnyWidgetProps<CardData = unknown> = WidgetProps | MiniWidgetProps<CardData>;

/** A kind's own part of the sheet of actions. It acts on the active tab of the store. */
export type ContextAreaProps = {
  /** The kind's title. */
  widgetName: string;
  /** Closes the sheet. */
  onDismiss: () => void;
};

/** A kind's line in the registry, `workspaceArea/components/getWidgetConfig.ts`. */
export type WidgetConfig = {
  component: ComponentType<WidgetProps>;
  /** Takes whatever its own `component` publishes. */
  miniComponent: ComponentType<MiniWidgetProps<never>>;
  /** Icons at the right end of the tabs, each a `WidgetHeaderIcon`. They act on the active tab. */
  topMenuComponent?: ComponentType;
  /** How many icons that is. */
  topMenuCount?: number;
  contextMenuComponent?: ComponentType<ContextAreaProps>;
};
