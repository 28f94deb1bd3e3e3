import { OfflineDialog } from '@/auth/offline/OfflineDialog';
import { TACSheet } from '@/auth/terms/TACSheet';
import { GridInfoSheet } from '@/components/grid/GridInfoSheet';
import { InputDialog } from '@/components/InputDialog';
import { ContextMenu } from '@/components/menus/ContextMenu';
import { ContextMenuScreenCompSheet } from '@/components/menus/ContextMenuScreenCompSheet';
import { PreviewCardDialog } from '@/components/PreviewCardDialog';
import { PromptDialog } from '@/components/PromptDialog';
import { NewsDetailsOverlay } from '@/features/article/sheet/NewsDetailsSheet';
import { AddToBookmarkSheet } from '@/features/bookmarks/AddToBookmarkSheet';
import { AddToWatchlistSheet } from '@/features/watchlists/AddToWatchlistSheet';
import { CreateWatchlistSheet } from '@/features/watchlists/CreateWatchlistSheet';
import { Overlays } from '@/hub/names';
import { CustomizeNavigation } from '@/navigation/customization/CustomizeNavigation';
import type { NavigationParts } from '@/navigation/registry';

import { CommonFilterOverlay } from './CommonFilterOverlay';
import { DebugMenuSheet } from './debugMenu/DebugMenuSheet';

/** Every overlay by its id, evaluated when it is first shown, as the screens are. */
export const overlays: NavigationParts['overlays'] = {
  [Overlays.AddToBookmark]: () => AddToBookmarkSheet,
  [Overlays.AddToWatchlist]: () => AddToWatchlistSheet,
  [Overlays.CommonFilter]: () => CommonFilterOverlay,
  [Overlays.ContextMenu]: () => ContextMenu,
  [Overlays.ContextMenuScreenCompSheet]: () => ContextMenuScreenCompSheet,
  [Overlays.CreateWatchlist]: () => CreateWatchlistSheet,
  [Overlays.EnvSwitch]: () => DebugMenuSheet,
  [Overlays.GridInfo]: () => GridInfoSheet,
  [Overlays.CustomizeNavigation]: () => CustomizeNavigation,
  [Overlays.InputDialog]: () => InputDialog,
  [Overlays.NewsDetails]: () => NewsDetailsOverlay,
  [Overlays.OfflineDialog]: () => OfflineDialog,
  [Overlays.PreviewCardDialog]: () => PreviewCardDialog,
  [Overlays.PromptDialog]: () => PromptDialog,
  [Overlays.TermsAndConditions]: () => TACSheet,
};
