import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { ScalableImage } from '@/components/pictures/ScalableImage';
import { InfographicsIcons } from '@/features/news/infographics/components/InfographicsIcons';
import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useModalLayer } from '@/hooks/accessibility/useModalLayer';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useBackButton } from '@/hooks/useBackButton';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { ModalImageRequest } from '@/hub/hosts';
import { t } from '@/i18n/t';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { trackInfographicsAnalyticsUsage } from '@/services/usage/articleEvents';
import { NA } from '@/services/usage/eventParts';
import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { useHandleLoadImage } from '../useHandleLoadImage';
import { ViewerCloseButton } from './ViewerCloseButton';

type ModalImageViewProps = Omit<ModalImageRequest, 'onDismiss'> & { onDismiss: () => void };

const isNewsItem = (item: object | undefined): item is NewsSearchItem =>
  item !== undefined && 'Id' in item;

/** A picture of an article or an infographic, over the whole screen. */
export function ModalImageView({
  imageId,
  item: given,
  infographics = false,
  onDismiss,
}: ModalImageViewProps) {
  const styles = useThemeStyle(styleCreator);
  const { lockToPortrait, unlockAllOrientations } = useOrientationContext();
  const item = isNewsItem(given) ? given : undefined;
  const { svg, downloadSvg, uri, loading, error, handleLoadImage } = useHandleLoadImage();

  const load = () => {
    void trackInfographicsAnalyticsUsage('view', {
      infographics_id: item?.Id ?? imageId,
      title: item?.Headline ?? NA,
      published_date: item?.UpdatedDate ?? NA,
    });
    handleLoadImage(imageId, item);
  };
  const loadFirst = useEffectEvent(load);
  useEffect(() => loadFirst(), [imageId, item]);

  // Infographics are wide, so they can also be viewed in landscape.
  useEffect(() => {
    if (!infographics) return undefined;
    unlockAllOrientations();
    return lockToPortrait;
  }, [infographics, unlockAllOrientations, lockToPortrait]);

  useBackButton(onDismiss);

  const root = useFocusHold(true);
  const modal = useModalLayer(true);
  const isLoaded = Boolean(svg || uri);
  return (
    <SafeAreaView
      {...modal}
      aria-label={getPlainText(item?.Headline) || t('news.title')}
      aria-modal
      ref={root}
      role="dialog"
      style={styles.backdrop}
      testID="image-viewer"
    >
      <ViewerCloseButton onPress={onDismiss} style={styles.close} />
      <ScrollView bounces={false} contentContainerStyle={styles.content} style={styles.fill}>
        {loading && <Loader color={colors.white} />}
        {Boolean(error) && (
          <View style={styles.error}>
            <Error error={error} onRetry={load} showNetworkError testId="image-viewer-error" />
          </View>
        )}
        {isLoaded && (
          <ScalableImage
            accessibilityLabel={getPlainText(item?.Headline)}
            svg={svg ?? undefined}
            testId="scalable-image"
            uri={uri ?? undefined}
          />
        )}
      </ScrollView>
      {item && isLoaded && (
        <View style={styles.actions}>
          <InfographicsIcons
            downloadSvg={downloadSvg}
            isModalPage
            item={item}
            svg={svg}
            uri={uri}
          />
        </View>
      )}
    </SafeAreaView>
  );
}

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    backdrop: {
      ...StyleSheet.absoluteFill,
      backgroundColor: palette === colors.dark ? 'rgba(0,0,0,0.8)' : colors.light.imgBackground,
    },
    close: { zIndex: 1, margin: metrics.gridStep },
    fill: { flex: 1 },
    content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
    actions: { paddingVertical: 2 * metrics.gridStep },
    error: {
      alignSelf: 'stretch',
      margin: 3 * metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: palette.panel,
    },
  });
