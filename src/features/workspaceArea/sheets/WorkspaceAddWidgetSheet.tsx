import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { FlatList } from '@/components/lists/FlatList';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AppConstants } from '@/constants/appConstants';
import {
  getAddedWidgetsCount,
  getAddedWidgetsCountByPageId,
  getAddWidgetMenuItemNames,
} from '@/features/workspace/selectors';
import { addWidget } from '@/features/workspace/slice';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import { Observable } from '@/hub/Observable';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import { animateNextLayout } from '@/platform/drawing/animateNextLayout';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceAddMenu]: undefined;
  }
}

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** A container has been added at the end of the page. */
    multiview_scroll_to_bottom: '';
  }
}

/** Long enough to see the count go up. */
const CLOSE_DELAY = 50;

function Entry({ title, onPress }: { title: string; onPress: () => void }) {
  const styles = useThemeStyle(styleCreator);
  const count = getOwn(useSelector(getAddedWidgetsCount), title) ?? 0;
  const onPage = getOwn(useSelector(getAddedWidgetsCountByPageId), title) ?? 0;
  const isFull = onPage >= AppConstants.WORKSPACE_MAX_WIDGET_INSTANCES;

  return (
    <PressArea
      accessibilityLabel={tName(title)}
      accessibilityRole="button"
      accessibilityState={{ disabled: isFull }}
      accessibilityValue={{ text: count > 0 ? `${count},added` : '' }}
      disabled={isFull}
      onPress={onPress}
      style={[styles.entry, isFull && styles.full]}
    >
      <Text style={styles.title} testId={`add-widget-item-${title}`}>
        {tName(title)}
      </Text>
      {count > 0 && (
        <Text isBold testId={`add-widget-${title}-item-count-${count}`}>{`(${count})`}</Text>
      )}
    </PressArea>
  );
}

/** Adds one widget, even after several presses, and shows its card a moment later. */
function useOnAddWidget(onDismiss: () => void) {
  const dispatch = useDispatch();
  const [hasAdded, setHasAdded] = useState(false);

  const showNewCard = useEffectEvent(() => {
    onDismiss();
    animateNextLayout();
    Observable.notify('multiview_scroll_to_bottom', '');
  });
  useEffect(() => {
    if (!hasAdded) return;
    const timer = setTimeout(showNewCard, CLOSE_DELAY);
    return () => clearTimeout(timer);
  }, [hasAdded]);

  const onAddWidget = (widgetName: string) => {
    if (hasAdded) return;
    dispatch(addWidget({ widgetName }));
    setHasAdded(true);
  };
  return { onAddWidget };
}

function WorkspaceAddWidgetContent({ onDismiss }: { onDismiss: () => void }) {
  const styles = useThemeStyle(styleCreator);
  const titles = useSelector(getAddWidgetMenuItemNames);
  const { onAddWidget } = useOnAddWidget(onDismiss);

  return (
    <SafeAreaView edges={['bottom']} style={styles.fill}>
      <FlatList
        data={titles}
        keyExtractor={(title) => title}
        renderItem={({ item }) => <Entry onPress={() => onAddWidget(item)} title={item} />}
      />
    </SafeAreaView>
  );
}

/** Adds a widget of the chosen kind to the open page. */
export function WorkspaceAddWidgetSheet({ onDismiss, multiOverlay }: OverlayProps) {
  const dismiss = () => onDismiss();
  return (
    <BottomSheet
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={dismiss}
      title={t('workspace.addWidget')}
    >
      <WorkspaceAddWidgetContent onDismiss={dismiss} />
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    entry: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      padding: 2 * metrics.gridStep,
      borderBottomWidth: 0.5,
      borderBottomColor: colors.border2,
    },
    full: { opacity: 0.5 },
    title: { flex: 1, fontSize: 16 },
  });
