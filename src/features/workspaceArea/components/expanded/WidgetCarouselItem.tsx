import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';

import { workspaceWidgetContextMenuCommonActions } from '@/components/menus/contextMenuActions';
import { WidgetHeaderIcon } from '@/features/workspace/components/WidgetHeaderIcon';
import { setActiveWidgetId } from '@/features/workspace/slice';
import type { WidgetContainer } from '@/features/workspace/types';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenNavigation } from '@/hub/routes';

import { frameStyles } from '../frameStyles';
import { useWidgetConfig } from '../useWidgetConfig';
import { HeaderTabBar } from './HeaderTabBar';
import { useTabActions } from './useTabActions';
import { WidgetScene } from './WidgetScene';

type WidgetCarouselItemProps = {
  container: WidgetContainer;
  widgetMainTitle: string;
  widgetNavigation: ScreenNavigation;
  /** Returns to the cards. */
  changeUIMode: () => void;
};

/**
 * A container with its tabs. Only the store says which one is selected, so that all parts agree.
 */
export function WidgetCarouselItem({
  container,
  widgetMainTitle,
  widgetNavigation,
  changeUIMode,
}: WidgetCarouselItemProps) {
  const frame = useThemeStyle(frameStyles);
  const dispatch = useDispatch();
  const { widgets, definitionName } = container;
  const { addTab, renameTab, deleteTab } = useTabActions(container, widgetMainTitle);

  const selectedIndex = Math.max(
    widgets.findIndex(({ id }) => id === container.activeWidgetId),
    0,
  );
  const selectedId = widgets[selectedIndex]?.id ?? '';

  // Runs before the widgets' own effects, which may read the active tab from the store.
  useLayoutEffect(() => {
    dispatch(setActiveWidgetId({ widgetId: selectedId, widgetIndex: selectedIndex }));
  }, [dispatch, selectedId, selectedIndex]);

  const {
    component,
    contextMenuComponent,
    topMenuComponent: TopMenu,
    topMenuCount = 0,
  } = useWidgetConfig(definitionName);
  const buildsAllAtOnce = widgets[0]?.title.includes('Advanced Charting') ?? false;

  const openActions = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceContextMenu,
      params: {
        contextMenuComponent,
        workspaceWidgetContextMenuCommonActions,
        widgetName: widgetMainTitle,
      },
    });
  // The back button of a map's choice of base maps.
  useTopic(`open_map_context_menu_${selectedId}`, openActions);

  return (
    <View style={frame.frame}>
      <HeaderTabBar
        deleteFun={deleteTab}
        iconCount={topMenuCount + 2}
        onAdd={addTab}
        onLongClick={renameTab}
        onSelect={(widgetId, widgetIndex) => dispatch(setActiveWidgetId({ widgetId, widgetIndex }))}
        selectedIndex={selectedIndex}
        tabs={widgets}
        widgetMainTitle={widgetMainTitle}
      >
        <WidgetHeaderIcon
          accessibilityLabel={`${widgetMainTitle} collapse`}
          name="MaterialCommunityIcons/arrow-collapse-all"
          onPress={changeUIMode}
          testId={`${widgetMainTitle} collapse`}
        />
        {TopMenu && <TopMenu />}
        <WidgetHeaderIcon
          accessibilityLabel="actions"
          name="Tavrin/context_fill_icon"
          onPress={openActions}
          testId="actions"
        />
      </HeaderTabBar>
      <View style={frame.body}>
        {component &&
          widgets.map((tab) => (
            <WidgetScene
              Widget={component}
              containerId={container.id}
              isEager={buildsAllAtOnce}
              isSelected={tab.id === selectedId}
              key={tab.id}
              kind={definitionName}
              selectedIndex={selectedIndex}
              tab={tab}
              widgetMainTitle={widgetMainTitle}
              widgetNavigation={widgetNavigation}
            />
          ))}
      </View>
    </View>
  );
}
