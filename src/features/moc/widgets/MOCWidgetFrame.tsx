import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { FilterButton } from '@/components/buttons/FilterButton';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { metrics } from '@/theme/metrics';

import { EmptyWindow } from '../components/EmptyWindow';
import type { MOCLoad } from './useMOCData';
import { WindowTitle } from './WindowTitle';

type MOCWidgetFrameProps = {
  load: MOCLoad;
  isEmpty: boolean;
  /** A card has neither a filter button nor a retry. */
  isMiniView?: boolean;
  testIds: { error: string; empty?: string; filter?: string };
  /** The orders or their chart. */
  children: ReactNode;
};

/**
 * The frame of a market-on-close widget: its filter button, and what is shown in place of its
 * content.
 */
export function MOCWidgetFrame({
  load: { filter, isLoading, hasFailed, error, reload },
  isEmpty,
  isMiniView = false,
  testIds,
  children,
}: MOCWidgetFrameProps) {
  if (isLoading) return <Loader style={styles.fill} />;

  const renderContent = () => {
    if (hasFailed) {
      return (
        <Error
          showNetworkError
          error={error}
          onRetry={isMiniView ? undefined : reload}
          pointerEvents={isMiniView ? 'none' : 'auto'}
          testId={testIds.error}
        />
      );
    }
    if (!isEmpty) return children;
    return (
      <>
        <WindowTitle filter={filter.appliedFilters} metadata={null} style={styles.title} />
        <EmptyWindow testId={testIds.empty} />
      </>
    );
  };

  return (
    <View style={styles.fill}>
      {renderContent()}
      {!isMiniView && (
        <FilterButton
          isActive={filter.isFiltered}
          onPress={filter.openFilter}
          testId={(!hasFailed && !isEmpty && testIds.filter) || 'heards-filter-button'}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { padding: metrics.gridStep },
});
