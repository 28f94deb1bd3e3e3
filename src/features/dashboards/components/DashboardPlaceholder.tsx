import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

type DashboardPlaceholderProps = {
  hasFailed: boolean;
  /** The failed request, unless it was the page that could not be shown. */
  error: unknown;
  onRetry: () => void;
};

/** Shown while a dashboard is being loaded, or if it could not be. */
export function DashboardPlaceholder({ hasFailed, error, onRetry }: DashboardPlaceholderProps) {
  useEffect(() => {
    if (!hasFailed) return;
    NavigationService.getNotificationManager()?.show({
      message: t('common.error.failToOpenDashboard'),
    });
  }, [hasFailed]);

  return hasFailed ? (
    <Error error={error} onRetry={onRetry} testId="dashboard-failed" />
  ) : (
    <Loader style={styles.fill} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
