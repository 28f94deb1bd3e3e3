import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useOpacityAnimation } from '@/hooks/animation/useOpacityAnimation';
import { SvgPicture } from '@/platform/drawing/SvgPicture';
import { colors } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

import { PanZoomView } from './PanZoomView';

export type ScalableImageProps = {
  /** Markup of an SVG picture. */
  svg?: string;
  /** Address of any other picture. */
  uri?: string;
  testId?: string;
  accessibilityLabel?: string;
};

/** A picture at the full width of the screen, which can be enlarged and moved. */
export function ScalableImage({
  svg,
  uri,
  testId = '',
  accessibilityLabel = '',
}: ScalableImageProps) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const fade = useOpacityAnimation(Boolean(svg || uri), { duration: 500 });
  // Until the picture's own proportions are known, it has those of the screen.
  const [screenRatio] = useState(window.height / (window.width - insets.left - insets.right));
  const uriRatio = useImageRatio(svg ? undefined : uri);

  const width = window.width - insets.left - insets.right;
  const ratio = (svg ? getSvgRatio(svg) : uriRatio) ?? screenRatio;
  const height = Math.round(width * ratio);

  return (
    <View style={styles.container}>
      <PanZoomView height={height} width={width}>
        <Animated.View
          {...testIdProps(testId, { accessibilityLabel })}
          accessible
          accessibilityLabel={accessibilityLabel}
          accessibilityRole="image"
          style={fade}
        >
          {!!uri && (
            <Image
              accessible={false}
              resizeMode="contain"
              source={{ uri }}
              style={{ width, height }}
            />
          )}
          {!!svg && (
            <View accessible={false} style={styles.paper}>
              <SvgPicture height={height} markup={svg} width={width} />
            </View>
          )}
        </Animated.View>
      </PanZoomView>
    </View>
  );
}

/** The ratio of height to width, from the picture's own frame. */
export function getSvgRatio(svg: string): number | undefined {
  const [, , width, height] = /viewBox="([^"]*)"/.exec(svg)?.[1]?.split(' ') ?? [];
  const ratio = Number(height) / Number(width);
  return width && height && Number.isFinite(ratio) && ratio > 0 ? ratio : undefined;
}

function useImageRatio(uri?: string): number | undefined {
  const [measured, setMeasured] = useState<{ uri: string; ratio: number }>();

  useEffect(() => {
    if (!uri) return;
    let isWanted = true;
    Image.getSize(
      uri,
      (width, height) => {
        if (isWanted && width > 0 && height > 0) setMeasured({ uri, ratio: height / width });
      },
      // A picture that cannot be measured keeps the room it has.
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);

  return measured?.ratio;
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // Light in both themes: drawings are often dark lines on nothing.
  paper: { backgroundColor: colors.light.imgBackground },
});
