import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { PreconditionScreen } from '@/components/screen/PreconditionScreen';
import { t } from '@/i18n/t';
import { isLoggedIn } from '@/store/user/selectors';

type LoadFailedCoverProps = {
  /** Another attempt is under way. */
  isLoading: boolean;
  onRetry: () => void;
};

/** Covers the splash of a signed-in user whose screens could not be loaded. */
export function LoadFailedCover({ isLoading, onRetry }: LoadFailedCoverProps) {
  if (!useSelector(isLoggedIn)) return null;

  return (
    <View style={StyleSheet.absoluteFill}>
      <PreconditionScreen
        actions={[
          {
            testId: 'retry-load-button',
            title: t('common.error.retry'),
            containerStyle: styles.action,
            disabled: isLoading,
            onPress: onRetry,
          },
        ]}
        message={t('common.error.errorNetwork')}
        title={t('common.error.communicationTitle')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ action: { alignSelf: 'center', width: '100%', maxWidth: 400 } });
