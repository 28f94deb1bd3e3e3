import { useCallback, useEffect } from 'react';
import { useStore } from 'react-redux';

import { getContainerById, getContainerByIdMini, type WorkspaceRoot } from './selectors';
import { updateWidgetData } from './slice';
import type { WidgetData } from './types';
import { useMultiWidget } from './useMultiWidget';
import type { AnyWidgetProps } from './widgetProps';

/** The current position of a tab; undefined if it was deleted or another page is open. */
function locate(state: WorkspaceRoot, containerId: string, widgetId: string) {
  const container = getContainerById(containerId)(state);
  const activeWidgetIndex = container?.widgets.findIndex(({ id }) => id === widgetId) ?? -1;
  if (!container || activeWidgetIndex === -1) return undefined;
  const isShown = getContainerByIdMini(containerId)(state).widgetIndex === activeWidgetIndex;
  return { activeContainerIndex: container.index, activeWidgetIndex, isShown };
}

/**
 * A widget's way back to its workspace.
 *
 *     const { isActive, saveData } = useWidget(props, firstRows);
 *     useTopic('addDataSet', addDataSet, isActive);
 *     const apply = (filters: Filters) => saveData({ filters });
 *
 * `cardData` becomes the `updatedData` of the container's card: whenever its identity changes while
 * the tab is shown, and once more when the tab is shown again. Undefined sends nothing.
 */
export function useWidget(props: AnyWidgetProps, cardData?: unknown) {
  const store = useStore<WorkspaceRoot>();
  const containerId = props.isMiniView ? props.containerId : props.currentContainer.id;
  const widgetId = props.activeWidgetId;
  const isActive = props.isActiveWidget && !props.isMiniView;
  const { updateWidget } = useMultiWidget({ containerId });

  // Memoised, because widgets use these functions as dependencies of effects.
  const save = useCallback(
    (
      updatedData: Partial<WidgetData>,
      how: { shownData?: Partial<WidgetData>; isFillIn?: true },
    ) => {
      const place = locate(store.getState(), containerId, widgetId);
      if (!place) return;
      const { activeContainerIndex, activeWidgetIndex } = place;
      store.dispatch(
        updateWidgetData({ updatedData, ...how, activeContainerIndex, activeWidgetIndex }),
      );
    },
    [store, containerId, widgetId],
  );
  const saveData = useCallback(
    (data: Partial<WidgetData>, shownData?: Partial<WidgetData>) => save(data, { shownData }),
    [save],
  );
  const fillIn = useCallback((data: Partial<WidgetData>) => save(data, { isFillIn: true }), [save]);
  const publish = useCallback(
    (data: unknown) => {
      if (locate(store.getState(), containerId, widgetId)?.isShown) updateWidget(data);
    },
    [store, containerId, widgetId, updateWidget],
  );

  useEffect(() => {
    if (isActive && cardData !== undefined) publish(cardData);
  }, [isActive, cardData, publish]);

  return {
    /**
     * Whether this is the full view of the selected tab: only that one handles commands and live
     * data.
     */
    isActive,
    /**
     * Merges members into the data of this tab, at any time: from a timer, hidden or unmounted. Of
     * filters and lists, give the second argument too: the same members as the user has seen them.
     * Only what differs is then changed, so that the rest can come from another device.
     */
    saveData,
    /**
     * The same for data that the widget sets by itself, which does not count as a change by the
     * user.
     */
    fillIn,
    /** Sends data to the card at once; does nothing while the card shows another tab. */
    publish,
  };
}
