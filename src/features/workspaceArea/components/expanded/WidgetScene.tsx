import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { isActiveWorkspaceIsPublic } from '@/features/workspace/selectors';
import type { WorkspaceWidget } from '@/features/workspace/types';
import type { WidgetConfig } from '@/features/workspace/widgetProps';
import type { ScreenNavigation } from '@/hub/routes';
import { memo } from '@/utils/memo';

type WidgetSceneProps = {
  Widget: WidgetConfig['component'];
  kind: string;
  containerId: string;
  tab: WorkspaceWidget;
  isSelected: boolean;
  selectedIndex: number;
  /** Mounts the widget without waiting for the first visit. */
  isEager: boolean;
  widgetMainTitle: string;
  widgetNavigation: ScreenNavigation;
};

/**
 * The widget of one tab: mounted at its first visit, and kept at its size while others are shown.
 */
export const WidgetScene = memo(function WidgetScene({
  Widget,
  kind,
  containerId,
  tab,
  isSelected,
  selectedIndex,
  isEager,
  widgetMainTitle,
  widgetNavigation,
}: WidgetSceneProps) {
  const isPublic = useSelector(isActiveWorkspaceIsPublic);
  const [currentContainer] = useState({ id: containerId });
  const [isBuilt, setBuilt] = useState(isSelected || isEager);
  if (isSelected && !isBuilt) setBuilt(true);
  if (!isBuilt) return null;

  return (
    <View
      accessibilityElementsHidden={!isSelected}
      aria-hidden={!isSelected}
      importantForAccessibility={isSelected ? 'auto' : 'no-hide-descendants'}
      style={[StyleSheet.absoluteFill, isSelected ? styles.shown : styles.hidden]}
      testID={isSelected ? 'widget-scene' : undefined}
    >
      <ErrorBoundary name={`widget ${kind}`} resetKey={tab.data}>
        <Widget
          activeWidgetId={tab.id}
          activeWidgetIndex={selectedIndex}
          currentContainer={currentContainer}
          isActiveWidget={isSelected}
          isPublic={isPublic}
          viewType="Carousel"
          widgetMainTitle={widgetMainTitle}
          widgetNavigation={widgetNavigation}
          widgetTabData={tab.data}
        />
      </ErrorBoundary>
    </View>
  );
});

const styles = StyleSheet.create({
  shown: { zIndex: 1 },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
