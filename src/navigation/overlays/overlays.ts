import type { ComponentType } from 'react';

import { OfflineDialog } from '@/auth/offline/OfflineDialog';
import { TACSheet } from '@/auth/terms/TACSheet';
import { InputDialog } from '@/components/dialogs/InputDialog';
import { PreviewCardDialog } from '@/components/dialogs/PreviewCardDialog';
import { PromptDialog } from '@/components/dialogs/PromptDialog';
import { GridInfoSheet } from '@/components/grid/GridInfoSheet';
import { ContextMenu } from '@/components/menus/ContextMenu';
import { ContextMenuScreenCompSheet } from '@/components/menus/ContextMenuScreenCompSheet';
import { NewsDetailsOverlay } from '@/features/article/sheets/NewsDetailsSheet';
import { AddToBookmarkSheet } from '@/features/bookmarks/sheets/AddToBookmarkSheet';
import { DebugMenuSheet } from '@/features/debugMenu/sheets/DebugMenuSheet';
import { CommonFilterOverlay } from '@/features/news/sheets/CommonFilterOverlay';
import { AddToWatchlistSheet } from '@/features/watchlists/sheets/AddToWatchlistSheet';
import { CreateWatchlistSheet } from '@/features/watchlists/sheets/CreateWatchlistSheet';
import { Overlays } from '@/hub/names';
import type { OverlayInputs, OverlayName } from '@/hub/overlays';

import { CustomizeNavigation } from '../customization/CustomizeNavigation';

/** Every overlay by its id, evaluated when it is first shown, as the screens are. */
export const overlays: { [Id in OverlayName]?: () => ComponentType<OverlayInputs<Id>> } = {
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
