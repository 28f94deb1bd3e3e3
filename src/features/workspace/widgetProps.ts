import type { ComponentType } from 'react';

import type { ScreenNavigation } from '@/hub/routes';

import type { WidgetData } from './types';

/**
 * The props of every widget. Each kind is drawn twice from the same saved data: as a full view,
 * once for every visited tab of the open container, and as the container's card. Both are inside an
 * error boundary, in a box of a fixed size that they fill with `flex: 1`. To change the data, see
 * `useWidget`.
 */
type SharedProps = {
  /**
   * The saved data of the tab. It comes from the service, so each kind reads its members through a
   * shape.
   */
  widgetTabData: WidgetData;
  /** The id of this tab, shown or not. */
  activeWidgetId: string;
  /** Whether this is the selected tab of its container; always true on a card. */
  isActiveWidget: boolean;
  /** The index of the container's selected tab. */
  activeWidgetIndex: number;
  /** The title of the kind in the menu of widgets. */
  widgetMainTitle: string;
  /** Whether the open workspace is a public one. */
  isPublic: boolean;
};

/** The full view of one tab. It stays mounted, but hidden, while another tab is selected. */
export type WidgetProps = SharedProps & {
  isMiniView?: false;
  viewType: 'Carousel';
  currentContainer: { id: string };
  /** The workspace's own stack, which has the price profile; elsewhere the app's navigator. */
  widgetNavigation: ScreenNavigation;
};

/**
 * The card of a container: a picture that cannot be touched. It is only mounted near the visible
 * area, again for each tab, and stays mounted behind the full view.
 */
export type MiniWidgetProps<CardData = unknown> = SharedProps & {
  isMiniView: true;
  containerId: string;
  /**
   * The last data that the full view of this tab has published. Before that, the card loads its
   * own.
   */
  updatedData: CardData | null;
  /** False while the full view or a price profile covers the cards. */
  isListFocused: boolean;
  /** The container's place in its page. */
  activeCarouselIndex: number;
};

/** For a component that draws both, and checks `isMiniView`. */
export type AnyWidgetProps<CardData = unknown> = WidgetProps | MiniWidgetProps<CardData>;

/** The props of a kind's own part in the sheet of actions, which is for the active tab. */
export type ContextAreaProps = {
  /** The kind's title. */
  widgetName: string;
  /** Closes the sheet. */
  onDismiss: () => void;
};

/** The entry of a kind in the registry, `workspaceArea/components/getWidgetConfig.ts`. */
export type WidgetConfig = {
  component: ComponentType<WidgetProps>;
  /** Gets the data that its own `component` publishes. */
  miniComponent: ComponentType<MiniWidgetProps<never>>;
  /** Icons at the right end of the tabs, each a `WidgetHeaderIcon`. They act on the active tab. */
  topMenuComponent?: ComponentType;
  /** The number of these icons. */
  topMenuCount?: number;
  contextMenuComponent?: ComponentType<ContextAreaProps>;
};
