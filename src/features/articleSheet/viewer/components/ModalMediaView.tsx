import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { MediaPlayerWebView } from '@/features/news/components/MediaPlayerWebView';
import { useModalLayer } from '@/hooks/accessibility/useModalLayer';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useBackButton } from '@/hooks/useBackButton';
import type { ModalMediaRequest } from '@/hub/hosts';
import { t } from '@/i18n/t';
import { isSafeMedia } from '@/records/articles/mediaLinks';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { ViewerCloseButton } from './ViewerCloseButton';

type ModalMediaViewProps = Omit<ModalMediaRequest, 'onDismiss'> & { onDismiss: () => void };

/** A film or a recording, over the whole screen. */
export function ModalMediaView({ safeURL, mimeType, onDismiss }: ModalMediaViewProps) {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const [isReady, setIsReady] = useState(false);
  const [hasFailed, setHasFailed] = useState(!isSafeMedia(safeURL));
  const isLow = isLandScape && !isTablet;

  useBackButton(onDismiss);

  const modal = useModalLayer(true);
  return (
    <View
      {...modal}
      aria-label={t('news.title')}
      aria-modal
      role="dialog"
      style={styles.backdrop}
      testID="media-viewer"
    >
      {isLow && <ViewerCloseButton onPress={onDismiss} style={styles.cornerClose} />}
      <View style={[styles.box, isLow && styles.lowBox]}>
        {!isLow && <ViewerCloseButton onPress={onDismiss} style={styles.close} />}
        {hasFailed ? (
          <Text style={styles.failure} testId="media-failure">
            {t('common.error.noContentAvailable')}
          </Text>
        ) : (
          <View>
            <MediaPlayerWebView
              mediaLink={safeURL}
              mediaType={mimeType}
              onEvent={({ type, data }) => {
                if (type === 'onMediaPlayerReady') setIsReady(Boolean(data));
                if (type === 'onMediaPlayerError') setHasFailed(true);
              }}
            />
            {!isReady && <Loader color={colors.white} style={styles.loader} />}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.87)',
  },
  box: { flex: 1, justifyContent: 'center' },
  lowBox: { flex: 0, height: '70%' },
  close: { marginRight: metrics.gridStep, marginBottom: 3 * metrics.gridStep },
  cornerClose: {
    position: 'absolute',
    zIndex: 1,
    top: 2 * metrics.gridStep,
    right: metrics.gridStep,
  },
  failure: { textAlign: 'center', color: colors.white },
  loader: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
