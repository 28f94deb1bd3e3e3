import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useRefDirect } from '@/hooks/useRefDirect';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { useNativeDriver } from '@/platform/drawing/animation';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { useReaderStop } from '../useHeardPanel';
import { HeardItem } from './HeardItem';

type NewHeardsBarProps = {
  /** The heards that are held back, newest first. */
  data: readonly HeardRecord[];
  onExpandPress: () => void;
};

type FadeInDownProps = { duration: number; style: StyleProp<ViewStyle>; children: ReactNode };

function FadeInDown({ duration, style, children }: FadeInDownProps) {
  const progress = useRefDirect(new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.timing(progress, { toValue: 1, duration, useNativeDriver });
    animation.start();
    return () => animation.stop();
  }, [progress, duration]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-16, 0] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
}

/** The deeper one first, so that it lies behind. */
const LAYERS = [1, 0];
const LAYER_STEP = 10;

const bodyTextProps = { numberOfLines: 3, style: { fontSize: 14, lineHeight: 16 } };

/**
 * Shows the newest of the heards that are held back above a paused list, on a small stack. Its
 * height is the same when empty, so that the list does not move while it is being read.
 */
export function NewHeardsBar({ data, onExpandPress }: NewHeardsBarProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const onLongPress = useReaderStop();
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const size = { height: isLandScape && !isTablet ? LOW_CARD_HEIGHT : CARD_HEIGHT };
  const [newest] = data;

  const renderLayer = (layer: number) => (
    <PanelView
      key={layer}
      accessibilityLabel={t('heards.newHeardsEmptyMessage')}
      animateZoomPress={false}
      onLongPress={onLongPress}
      style={[
        styles.layer,
        size,
        { marginHorizontal: (layer + 1) * metrics.gridStep, bottom: -(layer + 1) * LAYER_STEP },
      ]}
      testId={`heard-layer-${layer}`}
    />
  );

  return (
    <FadeInDown duration={200} style={styles.frame}>
      {newest ? (
        <>
          {LAYERS.filter((layer) => data.length > layer + 1).map(renderLayer)}
          <View style={[styles.front, size]}>
            <FadeInDown key={newest.Id} duration={300} style={styles.fill}>
              <HeardItem
                bodyContainerStyle={styles.body}
                bodyTextProps={bodyTextProps}
                item={newest}
                style={styles.fill}
              />
            </FadeInDown>
          </View>
        </>
      ) : (
        <PanelView style={[styles.front, size, styles.empty]} testId="new-heards-stack">
          <Text brandColor="fadeText" style={styles.emptyText}>
            {t('heards.newHeardsEmptyMessage')}
          </Text>
        </PanelView>
      )}
      <Icon
        accessibilityLabel="expand"
        color={colors.headText}
        containerStyle={styles.expand}
        name="Tavrin/arrow"
        onPress={onExpandPress}
        size={28}
        style={styles.down}
        testId="expand-button"
      />
    </FadeInDown>
  );
}

const CARD_HEIGHT = 136;
/**
 * In landscape on a phone there is only space for the text; otherwise none would be left for the
 * list.
 */
const LOW_CARD_HEIGHT = 64;
const EXPAND_SIZE = 50;
const EXPAND_OVERHANG = 36;

const styleCreator = (colors: Palette) => {
  const sheet = {
    borderRadius: metrics.gridStep,
    backgroundColor: colors.panel,
    boxShadow: `0 2px 6px ${colors.shadow1}`,
  };
  return StyleSheet.create({
    // The button is inside the frame, because Android ignores touches outside of a view.
    frame: {
      zIndex: 1,
      margin: 2 * metrics.gridStep,
      marginBottom: 0,
      paddingBottom: EXPAND_OVERHANG,
    },
    fill: { flex: 1 },
    front: { ...sheet, overflow: 'hidden' },
    layer: {
      ...sheet,
      position: 'absolute',
      right: 0,
      left: 0,
      marginBottom: EXPAND_OVERHANG,
    },
    body: { height: 48, overflow: 'hidden' },
    empty: { alignItems: 'center', justifyContent: 'center' },
    emptyText: { fontSize: 16, textAlign: 'center' },
    expand: {
      position: 'absolute',
      bottom: 0,
      alignItems: 'center',
      alignSelf: 'center',
      justifyContent: 'center',
      width: EXPAND_SIZE,
      height: EXPAND_SIZE,
      borderRadius: EXPAND_SIZE / 2,
      backgroundColor: colors.fadeLine,
    },
    down: { transform: [{ rotate: '90deg' }] },
  });
};
