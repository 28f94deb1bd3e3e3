import { StyleSheet, View } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { FlatList } from '@/components/lists/FlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import type { TabProps } from '@/components/screen/tabScreen';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useReadAgain } from '@/hooks/useReadAgain';
import { t } from '@/i18n/t';
import { offlineError } from '@/services/http/callEnd';
import { metrics } from '@/theme/metrics';

import { useAnalyticsEvents } from '../useAnalyticsEvents';
import { AnalyticsEventItem } from './AnalyticsEventItem';

/** The coming conferences and webinars of one service line, as a tab. */
function Events({ route }: TabProps<{ serviceLine: string }>) {
  const events = useAnalyticsEvents(route.params.serviceLine);
  const { data, isLoading, error, refetch } = events;
  useReadAgain(events);
  const { isOfflineMode } = useOfflineModeInfo();
  const [, isImportantForAccessibility] = useAccessibility();
  const paddingTop = useHeaderHeight({ defaultMarginTop: 2 * metrics.gridStep });
  const handleScroll = useScrollingHeader();

  if (isOfflineMode) return <Error error={offlineError} style={{ paddingTop }} />;
  if (error && !data) {
    return <Error error={error} onRetry={() => void refetch()} style={{ paddingTop }} />;
  }
  if (isLoading) return <Loader style={styles.fill} />;
  if (!data?.length) {
    const title = t('reports.emptyTitle');
    return <Empty accessibilityLabel={title} message="" testId="events-empty" title={title} />;
  }

  return (
    <View
      importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
      style={styles.fill}
    >
      <FlatList
        contentContainerStyle={[styles.content, { paddingTop }]}
        data={data}
        keyField="Title"
        onScroll={handleScroll}
        renderItem={({ item }) => <AnalyticsEventItem item={item} />}
      />
    </View>
  );
}

export const AnalyticsEvents = SafeAreaViewHOC(Events);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: metrics.bottomBarHeight },
});
