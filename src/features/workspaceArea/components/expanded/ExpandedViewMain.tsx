import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import {
  getActiveContainerInfo,
  getActiveWorkspaceName,
  getContainerById,
  getContainerTypeByDefinition,
} from '@/features/workspace/selectors';
import { useScreenName } from '@/hooks/accessibility/useScreenName';
import type { ScreenNavigation } from '@/hub/routes';
import { trackMinMaxWidgetAnalyticsUsage } from '@/services/usage/filterEvents';
import { metrics } from '@/theme/metrics';

import { useScreenReaderCover } from '../useScreenReaderCover';
import { WidgetCarouselItem } from './WidgetCarouselItem';

type ExpandedViewMainProps = {
  /** Passed on to the widgets. */
  navigation: ScreenNavigation;
  /** Returns to the cards. */
  onClose: () => void;
};

/** The active container in full. */
export function ExpandedViewMain({ navigation, onClose }: ExpandedViewMainProps) {
  const cover = useScreenReaderCover();
  const workspaceName = useSelector(getActiveWorkspaceName);
  const { containerId } = useSelector(getActiveContainerInfo);
  const container = useSelector(getContainerById(containerId));

  // Kept for the usage event, which needs the kind even after its container was deleted.
  const [kind, setKind] = useState('');
  if (container && container.definitionName !== kind) setKind(container.definitionName);
  const title = useSelector(getContainerTypeByDefinition(kind));

  const { widgets = [], activeWidgetId } = container ?? {};
  useScreenName(widgets.find(({ id }) => id === activeWidgetId)?.title);

  const minimise = () => {
    void trackMinMaxWidgetAnalyticsUsage('minimize', workspaceName, title);
    onClose();
  };

  // A view that is closing has no container either.
  const isLeftEmpty = useIsFocused() && !container?.widgets.length;
  const leave = useEffectEvent(minimise);
  useEffect(() => {
    if (isLeftEmpty) leave();
  }, [isLeftEmpty]);

  return (
    <View {...cover} style={styles.view} testID="carousel_item">
      {container && (
        <WidgetCarouselItem
          changeUIMode={minimise}
          container={container}
          key={container.id}
          widgetMainTitle={title}
          widgetNavigation={navigation}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, padding: metrics.gridStep } });
