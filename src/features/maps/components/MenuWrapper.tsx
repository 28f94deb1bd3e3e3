import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import {
  FLOATING_BUTTON_SIZE,
  floatingButtonStyle,
} from '@/components/buttons/floatingButtonStyle';
import { Icon, type IconName } from '@/components/pictures/Icon';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useTopic } from '@/hooks/useTopic';
import { FocusTopics } from '@/hub/FocusTopics';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';
import { testIdProps } from '@/utils/testIdProps';

type BottomMenuIconProps = {
  ref?: React.Ref<View>;
  iconName: IconName;
  /** The beginning of the test id. */
  label: string;
  accessibilityLabel: string;
  onPress: () => void;
  /** For a button that switches a mode: whether it is on. */
  isActive?: boolean;
  isFilled?: boolean;
};

function BottomMenuIcon({
  ref,
  iconName,
  label,
  accessibilityLabel,
  onPress,
  isActive,
  isFilled = isActive,
}: BottomMenuIconProps) {
  const colors = useAppColors();
  return (
    <PressArea
      {...testIdProps(`${label}-button`, { accessibilityLabel, selected: isActive })}
      accessibilityRole="button"
      onPress={onPress}
      ref={ref}
      style={{
        ...floatingButtonStyle(colors),
        backgroundColor: isFilled ? colors.accent : colors.snackFill2,
      }}
    >
      <Icon color={isFilled ? colors.imgBackground : colors.label} name={iconName} size={25} />
    </PressArea>
  );
}

const FOCUS_DELAY = 100;

/** A button that takes the screen reader's focus back when its sheet has closed. */
function useFocusAfter(
  topic: Extract<(typeof FocusTopics)[keyof typeof FocusTopics], `bottom-sheet-closed-${string}`>,
) {
  const button = useRef<View>(null);
  useTopic(topic, () => void setAccessibilityFocusOnElement(button.current, FOCUS_DELAY));
  return button;
}

type MenuWrapperProps = Record<
  | 'handleSearchPress'
  | 'handleDrawEndPress'
  | 'handleOpenLayers'
  | 'handleLegendPress'
  | 'handleMeasurePress'
  | 'handleDrawingIconPress',
  () => void
> &
  Record<'isDrawEndEnable' | 'isMeasureActive' | 'isDrawPolygonActive', boolean>;

/** The buttons that float over a map. */
export function MenuWrapper(props: MenuWrapperProps) {
  const insets = useSafeAreaInsets();
  const search = useFocusAfter(FocusTopics.BOTTOM_SHEET_CLOSED_MAP_LAYER_SEARCH);
  const layers = useFocusAfter(FocusTopics.BOTTOM_SHEET_CLOSED_MAP_LAYERS);
  const legend = useFocusAfter(FocusTopics.BOTTOM_SHEET_CLOSED_LEGENDS);
  const sides = { left: MARGIN + insets.left, right: MARGIN + insets.right };

  return (
    <>
      <View pointerEvents="box-none" style={[styles.top, sides]}>
        <BottomMenuIcon
          accessibilityLabel="search"
          iconName="Tavrin/tab_search"
          label="search"
          onPress={props.handleSearchPress}
          ref={search}
        />
        {props.isDrawEndEnable && (
          <BottomMenuIcon
            accessibilityLabel="Confirm"
            iconName="Tavrin/map-check"
            isFilled
            label="confirm"
            onPress={props.handleDrawEndPress}
          />
        )}
      </View>
      <View
        pointerEvents="box-none"
        style={[styles.tools, { right: sides.right, bottom: 2 * MARGIN + insets.bottom }]}
      >
        <BottomMenuIcon
          accessibilityLabel="layers"
          iconName="Tavrin/digest"
          label="Layers"
          onPress={props.handleOpenLayers}
          ref={layers}
        />
        <BottomMenuIcon
          accessibilityLabel="legend"
          iconName="Tavrin/legend"
          label="Legend"
          onPress={props.handleLegendPress}
          ref={legend}
        />
        <BottomMenuIcon
          accessibilityLabel="measure"
          iconName="Tavrin/map-measure"
          isActive={props.isMeasureActive}
          label="Measure"
          onPress={props.handleMeasurePress}
        />
        <BottomMenuIcon
          accessibilityLabel="draw polygon"
          iconName="Tavrin/map-draw-polygon"
          isActive={props.isDrawPolygonActive}
          label="Draw"
          onPress={props.handleDrawingIconPress}
        />
      </View>
    </>
  );
}

const MARGIN = 2 * metrics.gridStep;

const styles = StyleSheet.create({
  top: { position: 'absolute', top: MARGIN, flexDirection: 'row', justifyContent: 'space-between' },
  // On a low screen the buttons form two columns, clear of the confirm button.
  tools: {
    position: 'absolute',
    top: 2 * MARGIN + FLOATING_BUTTON_SIZE,
    width: 2 * FLOATING_BUTTON_SIZE + MARGIN,
    flexWrap: 'wrap-reverse',
    justifyContent: 'flex-end',
    gap: 1.5 * metrics.gridStep,
  },
});
