import { StyleSheet, View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

type RetryLineProps = {
  message: string;
  /** Undefined if another try would bring no more. */
  onRetry?: () => void;
};

/** Says that a part is missing, beside what is there, and offers another try. */
export function RetryLine({ message, onRetry }: RetryLineProps) {
  const { panel } = useAppColors();
  return (
    <View style={[styles.line, { backgroundColor: panel }]} testID="retry-line">
      <Text style={styles.message}>{message}</Text>
      {onRetry && (
        <Text isBold onPress={onRetry} type="link">
          {t('common.error.retry')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: metrics.gridStep,
  },
  message: { flex: 1 },
});
