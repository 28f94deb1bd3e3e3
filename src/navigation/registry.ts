import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';

import type { NewsTab } from '@/constants/contentEnums';
import type { RouteRecord } from '@/hub/eventBus';
import type { OverlayId } from '@/hub/names';
import type { RouteParams } from '@/hub/NavigationService';
import type { Palette } from '@/theme/colors';

import type { ContentPage } from './links/findContent';
import type { MountedScreen } from './mountedScreens';

/** A component whose inputs only its own file and its callers know. */
export type AnyComponent = ComponentType<never>;

/** What a header may do with the navigator that holds its screen. */
export type ScreenNavigation = {
  navigate: (name: string, params?: RouteParams, options?: { pop?: boolean }) => void;
  setParams: (params: RouteParams) => void;
  goBack: () => void;
  canGoBack: () => boolean;
};

/** State of features that headers follow. */
export type HeaderState = {
  activeChartRoute: string;
  forwardCurveTab: string;
};

export type HeaderInput = {
  route: RouteRecord;
  navigation: ScreenNavigation;
  isScreenReaderEnabled: boolean;
  /** False while a modal layer hides the screens below it from the screen reader. */
  isImportantForAccessibility: boolean;
  /** A tab of the dashboard has nothing to go back to. */
  isTab: boolean;
  colors: Palette;
  state: HeaderState;
};

/** Options that stacks and tabs have in common. */
export type HeaderOptions = Pick<
  StackNavigationOptions,
  | 'title'
  | 'headerShown'
  | 'headerTitle'
  | 'headerTitleAlign'
  | 'headerTitleStyle'
  | 'headerStyle'
  | 'headerLeft'
  | 'headerRight'
  | 'headerTransparent'
> & { header?: () => React.ReactNode };

export type ScreenEntry = {
  /** Called when the screen is first shown, so that start-up does not load it. */
  getComponent: () => AnyComponent;
  /** Laid over the options of the navigator that mounts the screen. */
  getOptions?: (input: HeaderInput) => HeaderOptions;
};

/**
 * What navigation needs of the floors above it. `registerNavigation` hands it down before the
 * first screen is drawn; a part that has not been handed down does nothing.
 */
export type NavigationParts = {
  /** Every screen that another part of the app draws, by route name. */
  screens: Partial<Record<MountedScreen, ScreenEntry>>;
  /** Every overlay by id, each called when it is first shown. */
  overlays: Partial<Record<OverlayId, () => AnyComponent>>;
  useHeaderState: () => HeaderState;

  /** Drawn above every screen while the app-wide loader is on. */
  LoadingModal: ComponentType<{ isLoading: boolean; isActivityIndicator: boolean }>;
  useCheckForceUpdate: () => boolean;
  /** Whether a newer build is due; offers it to the user when enabled. */
  useCheckUpdateAvailable: (isEnabled: boolean) => boolean;
  isSessionExpired: () => boolean;
  useSpeechSetup: () => void;

  useLMESession: () => void;
  LMESessionConnector: ComponentType;
  fetchWatchlists: () => void;
  fetchWrittenContentItems: () => void;
  loadUserProfile: () => void;
  useUnreadAlertCount: () => number;
  clearMapLayersData: () => void;

  /** The content that links and pushes open; the id can be any text. */
  getArticle: (id: string, newsTab: NewsTab) => Promise<object>;
  getSymbols: (search: SymbolSearch) => Promise<{ Items?: object[] }>;
  sanitizeReportsData: (page: ContentPage) => ContentPage;
  /** The route shown before the current one, "" before the second navigation. */
  getPreviousRoute: () => string;
};

type SymbolSearch = {
  searchText: string;
  page: number;
  pageSize: number;
  appendAstericks: boolean;
};

const nothing = () => {};
const Nothing = () => null;

const parts: NavigationParts = {
  screens: {},
  overlays: {},
  useHeaderState: () => emptyHeaderState,
  LoadingModal: Nothing,
  useCheckForceUpdate: () => false,
  useCheckUpdateAvailable: () => false,
  isSessionExpired: () => false,
  useSpeechSetup: nothing,
  useLMESession: nothing,
  LMESessionConnector: Nothing,
  fetchWatchlists: nothing,
  fetchWrittenContentItems: nothing,
  loadUserProfile: nothing,
  useUnreadAlertCount: () => 0,
  clearMapLayersData: nothing,
  getArticle: async () => {
    throw new Error('Articles cannot be read');
  },
  getSymbols: async () => ({}),
  sanitizeReportsData: (page) => page,
  getPreviousRoute: () => '',
};

const emptyHeaderState: HeaderState = {
  activeChartRoute: '',
  forwardCurveTab: '',
};

export function registerNavigation(handedDown: Partial<NavigationParts>) {
  Object.assign(parts, handedDown);
}

export const navigationParts: Readonly<NavigationParts> = parts;
