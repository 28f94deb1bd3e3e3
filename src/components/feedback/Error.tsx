import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import { t } from '@/i18n/t';
import { RefreshControl } from '@/platform/drawing/RefreshControl';
import { isDisconnected, isNotFound, isRefusal, MissingRecordError } from '@/services/http/callEnd';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { RichText } from '../text/RichText';
import { Text } from '../text/Text';
import { useSelfRetry } from './selfRetry';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** The user's check or the device has found a connection, so failed loads are repeated. */
    'connection-found': undefined;
  }
}

export type ErrorProps = {
  /** The failure to describe. */
  error?: unknown;
  /** Whether another try would fail, too; told by `error`, if that is given. */
  isRefused?: boolean;
  /** A record that is not found has gone. A list is always there, and was only not read. */
  isRecord?: boolean;
  /** Without it there is neither a retry link nor a pull to refresh. */
  onRetry?: () => void;
  /** Describes a network failure that is not a lost connection like any other error. */
  showNetworkError?: boolean;
  title?: string;
  message?: string;
  testId?: string;
  /** "none" also fades the links. */
  pointerEvents?: ViewProps['pointerEvents'];
  style?: StyleProp<ViewStyle>;
};

const textOf = (error: unknown): unknown => {
  const { message, data } = (error ?? {}) as { message?: unknown; data?: unknown };
  return message || data;
};

/** The standard panel of a screen or list whose content could not be loaded. */
export function Error({
  error,
  isRefused = isRefusal(error) && !isNotFound(error),
  isRecord = false,
  onRetry,
  showNetworkError = false,
  title = t('common.error.communicationTitle'),
  message = t('common.error.communicationMessage'),
  testId,
  pointerEvents = 'auto',
  style,
}: ErrorProps) {
  const styles = useThemeStyle(styleCreator);
  const isNetworkError = textOf(error) === AppConstants.NETWORK_ERROR;
  const isTooLarge = textOf(error) === AppConstants.REPORT_SIZE_ERROR_MESSAGE;
  const isGone = isRecord ? isNotFound(error) : error instanceof MissingRecordError;
  const isFinal = isTooLarge || isGone;
  const isPicture = useSelfRetry(!isFinal && !isRefused, onRetry);
  const { isOfflineMode } = useOfflineModeInfo();
  useTopic('connection-found', () => onRetry?.());

  const retryLink = onRetry && !isPicture && (
    <Text
      accessibilityLabel={t('common.error.retry')}
      containerStyle={styles.retry}
      onPress={onRetry}
      style={[styles.retryText, pointerEvents === 'none' && styles.fadedText]}
      testId={testIdProps(testId, { suffix: 'retry' }).testID}
    >
      {t('common.error.retry')}
    </Text>
  );

  if (isDisconnected(error)) {
    return (
      <View {...testIdProps(testId)} style={[styles.panel, style]}>
        <Text style={styles.title}>{t('common.error.noContentAvailable')}</Text>
        <Text style={styles.message}>{t('common.error.noContentAvailableOffline')}</Text>
        {/* The line may be back at once, and nothing else would tell. */}
        {!isOfflineMode && retryLink}
      </View>
    );
  }
  if (isNetworkError && !showNetworkError && !isPicture) {
    return onRetry ? <PullToRetry onRetry={onRetry} /> : null;
  }
  if (isFinal) {
    const reason = isTooLarge ? 'reports.largeSizeMessage' : 'common.error.noContentAvailable';
    return (
      <View {...testIdProps(testId)} style={[styles.panel, style]}>
        <Text style={styles.title}>{t(reason)}</Text>
      </View>
    );
  }

  return (
    <View {...testIdProps(testId)} pointerEvents={pointerEvents} style={[styles.panel, style]}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.message}>{message}</Text>
      {retryLink}
      {!isNetworkError && !isPicture && (
        <RichText
          containerStyle={[styles.contact, !onRetry && styles.apart]}
          error={error}
          pointerEvents={pointerEvents}
          style={styles.contactText}
        >
          {t('common.error.contactUs')}
        </RichText>
      )}
    </View>
  );
}

/** After a network failure the screen stays empty and can be pulled. */
function PullToRetry({ onRetry }: { onRetry: () => void }) {
  const colors = useAppColors();
  const { width } = useWindowDimensions();

  return (
    <ScrollView
      contentContainerStyle={layout.fill}
      refreshControl={
        <RefreshControl
          colors={[colors.link]}
          onRefresh={onRetry}
          refreshing={false}
          tintColor={colors.headText}
        />
      }
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={[layout.fill, { width }]}
    />
  );
}

const layout = StyleSheet.create({ fill: { flexGrow: 1 } });

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: 3 * metrics.gridStep,
    },
    title: { fontSize: 20, textAlign: 'center', color: colors.headText },
    message: {
      maxWidth: 320,
      marginTop: metrics.gridStep,
      textAlign: 'center',
      color: colors.bodyText,
    },
    retry: { marginVertical: 4 * metrics.gridStep },
    retryText: { fontSize: 16, textTransform: 'uppercase', color: colors.link },
    fadedText: { color: colors.fadeText },
    contact: { maxWidth: 320 },
    apart: { marginTop: metrics.gridStep },
    contactText: { textAlign: 'center', color: colors.bodyText },
  });
