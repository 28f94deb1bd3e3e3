import { type ComponentType, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { createPicture, PictureContext } from '@/components/feedback/selfRetry';
import { PressArea } from '@/components/touch/PressArea';
import {
  getActiveWorkspaceName,
  getContainerByIdMini,
  isActiveWorkspaceIsPublic,
  getContainerTypeByDefinition,
} from '@/features/workspace/selectors';
import { useMultiWidget } from '@/features/workspace/useMultiWidget';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { trackMinMaxWidgetAnalyticsUsage } from '@/services/usage/filterEvents';
import { memo } from '@/utils/memo';

import { frameStyles } from '../frameStyles';
import { useIsNarrow } from '../useIsNarrow';
import { useWidgetConfig } from '../useWidgetConfig';
import { CardHeader } from './CardHeader';

type MultiViewItemProps = {
  containerId: string;
  /** The container's place in its page. */
  index: number;
  /** The number of its tabs. */
  widgetCount: number;
  /** False leaves the frame empty. */
  hasWidget: boolean;
  isListFocused: boolean;
  onIemPress: (containerId: string, index: number) => void;
};

/** The card of a container: a single button with the small view of its selected tab. */
function Card({
  containerId,
  index,
  widgetCount,
  hasWidget,
  isListFocused,
  onIemPress,
}: MultiViewItemProps) {
  const frame = useThemeStyle(frameStyles);
  const isNarrow = useIsNarrow();
  const workspaceName = useSelector(getActiveWorkspaceName);
  const isPublic = useSelector(isActiveWorkspaceIsPublic);

  // The selector returns the same object as long as this container does not change.
  const getMini = useMemo(() => getContainerByIdMini(containerId), [containerId]);
  const { containerData, widgetIndex } = useSelector(getMini);
  const kind = containerData?.definitionName ?? '';
  const tab = containerData?.widgets[0];
  const title = useSelector(getContainerTypeByDefinition(kind));
  const { miniComponent } = useWidgetConfig(kind);

  const [round, setRound] = useState(0);
  const [picture] = useState(() => createPicture(() => setRound((count) => count + 1)));
  const [published, setPublished] = useState<{ tabId?: string; data: unknown }>();
  useMultiWidget({ containerId, updateCallback: (data) => setPublished({ tabId: tab?.id, data }) });

  if (!tab) return null;

  const open = () => {
    void trackMinMaxWidgetAnalyticsUsage('maximize', workspaceName, title);
    onIemPress(containerId, index);
  };

  // The published data of a container always comes from a full view of the same kind.
  const Widget = (hasWidget ? miniComponent : undefined) as
    ComponentType<MiniWidgetProps> | undefined;

  return (
    <View style={frame.frame} testID="workspace-card">
      <View
        aria-hidden
        accessibilityElementsHidden
        importantForAccessibility="no-hide-descendants"
        style={styles.picture}
      >
        <CardHeader
          isNarrow={isNarrow}
          kindTitle={title}
          title={tab.title}
          widgetCount={widgetCount}
        />
        <View style={frame.body}>
          <View style={isNarrow ? styles.reduced : styles.fill}>
            {Widget && (
              <ErrorBoundary key={tab.id} name={`card ${kind}`} resetKey={isListFocused}>
                <PictureContext value={{ ...picture, isShown: isListFocused }}>
                  <Widget
                    key={round}
                    isActiveWidget
                    isMiniView
                    activeCarouselIndex={index}
                    activeWidgetId={tab.id}
                    activeWidgetIndex={widgetIndex}
                    containerId={containerId}
                    isListFocused={isListFocused}
                    isPublic={isPublic}
                    updatedData={published?.tabId === tab.id ? published.data : null}
                    widgetMainTitle={title}
                    widgetTabData={tab.data}
                  />
                </PictureContext>
              </ErrorBoundary>
            )}
          </View>
        </View>
      </View>
      {/* Covers the picture: in a browser, a view or a page inside could otherwise take the click. */}
      <PressArea
        accessibilityLabel={`${title} expand`}
        accessibilityRole="button"
        accessibilityValue={{ text: tab.title }}
        onPress={open}
        style={StyleSheet.absoluteFill}
        testID={`expand-${tab.title}`}
      />
    </View>
  );
}

export const MultiViewItem = memo(Card);

/** At its true size, too little of a widget fits on half the width of a phone. */
const NARROW_SCALE = 0.8;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  reduced: {
    position: 'absolute',
    width: `${100 / NARROW_SCALE}%`,
    height: `${100 / NARROW_SCALE}%`,
    transformOrigin: 'top left',
    transform: [{ scale: NARROW_SCALE }],
  },
  picture: { flex: 1, pointerEvents: 'none' },
});
