import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { Loader } from '@/components/feedback/Loader';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

/** Stands where a dashboard is on its way, or tells that it will not come. */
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
