import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { Loader } from '@/components/feedback/Loader';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

/** Shown while a dashboard is being loaded, or if it could not be. */
export function DashboardPlaceholder({ hasFailed }: { hasFailed: boolean }) {
  useEffect(() => {
    if (!hasFailed) return;
    NavigationService.getNotificationManager()?.show({
      message: t('common.error.failToOpenDashboard'),
    });
  }, [hasFailed]);

  return hasFailed ? (
    <Empty testId="dashboard-failed" title={t('common.error.noContentAvailable')} />
  ) : (
    <Loader style={styles.fill} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
