import { isUnchangedForm } from '@/hooks/context/useUnsavedWork';
import { Overlays } from '@/hub/names';
import type { OverlayName } from '@/hub/overlays';
import { isOpenRoute, type NestedState } from '@/hub/routeStateHelpers';

import type { OverlayStack } from './overlayStack';

/** The overlays that lie over one screen. */
export type OverlayLayer = {
  /** Stays the same as long as the layer exists. */
  key: number;
  stack: OverlayStack;
  /**
   * Where they wait for the user: over which screen, and over which overlays of the first host. Only
   * the layer in front does not wait.
   */
  waiting?: { ground: string; below: readonly symbol[] };
};

type Layers = readonly OverlayLayer[];

/** By then each host has drawn what was shown, and knows of that of the others. */
export const DRAW_TIME = 100;

export const firstLayers: Layers = [{ key: 0, stack: [] }];

/**
 * What becomes of each overlay when a push or a link brings something else to the front:
 * - "form": the user types or puts together in it what would be gone with it. It waits for him.
 * - "view": it waits, too, since he may have come far in it, but holds nothing that is his.
 * - "glance": it closes.
 */
const kinds: Record<OverlayName, 'form' | 'view' | 'glance'> = {
  [Overlays.AddToBookmark]: 'form',
  [Overlays.AddToWatchlist]: 'form',
  [Overlays.AdvancedChartFxUomPopup]: 'form',
  [Overlays.AdvChartSearch]: 'form',
  [Overlays.AlertFilter]: 'glance',
  [Overlays.AnalyticsFilter]: 'form',
  [Overlays.AnalyticTemplateDetails]: 'view',
  [Overlays.BaseMap]: 'glance',
  [Overlays.ButtonDialog]: 'glance',
  [Overlays.CalculationSheet]: 'form',
  [Overlays.ChatFeedback]: 'glance',
  [Overlays.ChatMethodologySheet]: 'glance',
  [Overlays.CommonFilter]: 'form',
  [Overlays.ContextMenu]: 'glance',
  [Overlays.ContextMenuScreenCompSheet]: 'glance',
  [Overlays.CreateWatchlist]: 'form',
  [Overlays.CustomizeNavigation]: 'form',
  [Overlays.DocumentViewer]: 'glance',
  [Overlays.EnhancedSearchInfoPopup]: 'glance',
  [Overlays.EnvSwitch]: 'glance',
  [Overlays.ForwardCurveCalendarSheet]: 'form',
  [Overlays.GridInfo]: 'glance',
  [Overlays.InputDialog]: 'form',
  [Overlays.LanguageSelector]: 'form',
  [Overlays.ManageAlert]: 'form',
  [Overlays.MapLayerSheet]: 'form',
  [Overlays.MapLegends]: 'glance',
  [Overlays.MapSearchSheet]: 'form',
  [Overlays.MOCDetails]: 'glance',
  [Overlays.MOCFilter]: 'form',
  [Overlays.MOCOptions]: 'glance',
  [Overlays.NewsDetails]: 'glance',
  [Overlays.OfflineDialog]: 'glance',
  [Overlays.PreviewCardDialog]: 'glance',
  [Overlays.PriceForcastOptionsFilter]: 'form',
  [Overlays.PromptDialog]: 'glance',
  [Overlays.SaveCalculations]: 'form',
  [Overlays.SaveSearchDialog]: 'form',
  [Overlays.SearchSymbol]: 'form',
  [Overlays.StructuredHeardsFilter]: 'form',
  [Overlays.TermsAndConditions]: 'glance',
  [Overlays.UpstreamDetails]: 'glance',
  [Overlays.UpstreamQueryFilter]: 'form',
  [Overlays.VaveZESheet]: 'glance',
  [Overlays.WatchListOptions]: 'glance',
  [Overlays.WatchlistSheet]: 'glance',
  [Overlays.WebSheet]: 'glance',
  [Overlays.WorkspaceAddMenu]: 'glance',
  [Overlays.WorkspaceContextMenu]: 'glance',
  [Overlays.WorkspaceConversionOptionsFilter]: 'form',
  [Overlays.WorkspaceFilter]: 'form',
  [Overlays.WorkspaceManageMenu]: 'form',
  [Overlays.WorkspaceOpenMenu]: 'glance',
  [Overlays.WorkspaceSymbolSnapshotOptions]: 'form',
};

/** Whether the user would lose something of his own with these overlays. */
export const holdsWork = (stack: OverlayStack) =>
  stack.some(({ request, showing }) => kinds[request.id] === 'form' && !isUnchangedForm(showing));

/** The overlays up to the last one that waits. */
export const getForms = (stack: OverlayStack) =>
  stack.slice(0, stack.findLastIndex(({ request }) => kinds[request.id] !== 'glance') + 1);

export const isInFront = ({ waiting }: OverlayLayer) => !waiting;

/** Leaves the forms of the layer in front to wait, and puts an empty one there. */
export const setFormsAside = (layers: Layers, waiting: OverlayLayer['waiting']): Layers => [
  ...layers.map((layer) =>
    isInFront(layer) ? { ...layer, stack: getForms(layer.stack), waiting } : layer,
  ),
  { key: Math.max(...layers.map(({ key }) => key)) + 1, stack: [] },
];

/**
 * Brings forms back to the front once the user is on their screen again with nothing above it, and
 * drops those that have closed, or whose screen has. `below` are the overlays that the first host
 * shows under those of the second one.
 */
export function returnForms(
  layers: Layers,
  state: NestedState | undefined,
  below: readonly symbol[] = [],
): Layers {
  if (layers.length === 1 || !state) return layers;
  const left = layers.filter(
    ({ stack, waiting }) => !waiting || (stack.length > 0 && isOpenRoute(state, waiting.ground)),
  );
  const returned = left.findLast(
    ({ waiting }) =>
      waiting &&
      isOpenRoute(state, waiting.ground, true) &&
      below.every((showing) => waiting.below.includes(showing)),
  );
  if (!returned || left.find(isInFront)?.stack.length) return left;
  return left.flatMap((layer) => {
    if (layer === returned) return { ...layer, waiting: undefined };
    return isInFront(layer) ? [] : layer;
  });
}
