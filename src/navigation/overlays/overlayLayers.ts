import { isUnchangedForm } from '@/hooks/context/useUnchangedForm';
import { Overlays } from '@/hub/names';
import type { OverlayName } from '@/hub/overlays';
import { isOpenRoute, type NestedState } from '@/hub/routeStateHelpers';

import type { OverlayStack } from './overlayStack';

/** The overlays that lie over one screen. */
export type OverlayLayer = {
  /** Stays the same as long as the layer exists. */
  key: number;
  stack: OverlayStack;
  /** Where they wait for the user. Only the layer in front does not wait. */
  waiting?: { ground: string };
};

type Layers = readonly OverlayLayer[];

export const firstLayers: Layers = [{ key: 0, stack: [] }];

/** In these, the user types or puts together what would be gone with them. */
const forms: ReadonlySet<OverlayName> = new Set<OverlayName>([
  Overlays.AdvancedChartFxUomPopup,
  Overlays.AdvChartSearch,
  Overlays.AnalyticsFilter,
  Overlays.CalculationSheet,
  Overlays.CommonFilter,
  Overlays.CreateWatchlist,
  Overlays.CustomizeNavigation,
  Overlays.ForwardCurveCalendarSheet,
  Overlays.InputDialog,
  Overlays.LanguageSelector,
  Overlays.ManageAlert,
  Overlays.MapLayerSheet,
  Overlays.MapSearchSheet,
  Overlays.MOCFilter,
  Overlays.PriceForcastOptionsFilter,
  Overlays.SaveCalculations,
  Overlays.SaveSearchDialog,
  Overlays.SearchSymbol,
  Overlays.StructuredHeardsFilter,
  Overlays.UpstreamQueryFilter,
  Overlays.WorkspaceConversionOptionsFilter,
  Overlays.WorkspaceFilter,
  Overlays.WorkspaceSymbolSnapshotOptions,
]);

/** These wait, too, since the user may have come far in them, but hold nothing that is his. */
const views: ReadonlySet<OverlayName> = new Set<OverlayName>([Overlays.AnalyticTemplateDetails]);

/** Whether the user would lose something of his own with these overlays. */
export const holdsWork = (stack: OverlayStack) =>
  stack.some(({ request, showing }) => forms.has(request.id) && !isUnchangedForm(showing));

/** The overlays up to the last one that waits. */
export const getForms = (stack: OverlayStack) =>
  stack.slice(
    0,
    stack.findLastIndex(({ request }) => forms.has(request.id) || views.has(request.id)) + 1,
  );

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
 * drops those that have closed, or whose screen has.
 */
export function returnForms(layers: Layers, state: NestedState | undefined): Layers {
  if (layers.length === 1 || !state) return layers;
  const left = layers.filter(
    ({ stack, waiting }) => !waiting || (stack.length > 0 && isOpenRoute(state, waiting.ground)),
  );
  const returned = left.findLast(
    ({ waiting }) => waiting && isOpenRoute(state, waiting.ground, true),
  );
  if (!returned || left.find(isInFront)?.stack.length) return left;
  return left.flatMap((layer) => {
    if (layer === returned) return { ...layer, waiting: undefined };
    return isInFront(layer) ? [] : layer;
  });
}
