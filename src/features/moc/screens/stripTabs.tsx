import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { Text } from '@/components/text/Text';
import { LoadType } from '@/constants/contentEnums';
import { MOC_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { EmptyWindow } from '../components/EmptyWindow';
import { MOCChartHeader } from '../components/MOCChartHeader';
import { MOCPositionChart } from '../components/MOCPositionChart';
import { MOCPriceChart } from '../components/MOCPriceChart';
import { StripPanel, useChosenStrip } from '../components/StripPanel';
import { describeDays } from '../positions';
import { getMOCPosition, getMOCPrice } from '../selectors';
import type { TradingBranch } from '../slice';
import type { MOCStrip } from '../types';
import { useTab } from './useTab';

type StripTabProps = {
  tab: ReturnType<typeof useTab>;
  branch: TradingBranch<MOCStrip>;
  testIds: { error: string; empty: string };
  /**
   * Also called without strips, hidden behind the loader, so that the page of the chart can start
   * meanwhile.
   */
  children: (strips?: readonly MOCStrip[]) => ReactNode;
};

const getDay = ({ market, date }: StripTabProps['tab']['filter']) => `${market} ${date}`;

/** A tab with a chart of strips, or a message why there is none. */
function StripTab({ tab, branch, testIds, children }: StripTabProps) {
  const { filter, metadata, load, paddingTop } = tab;
  const { data, error } = branch;
  const preferences = useSelector(getPreferences);
  if (error)
    return <Error error={error} onRetry={() => load(LoadType.Load)} testId={testIds.error} />;
  return (
    <>
      <ScrollView
        // The chart of another market or day must not be shown again.
        key={getDay(filter)}
        aria-hidden={!data}
        contentContainerStyle={[styles.content, { paddingTop }]}
        style={!data && styles.unseen}
      >
        <MOCChartHeader
          date={describeDays(data ?? noStrips, filter.date, preferences)}
          market={filter.market}
          metadata={data?.length ? metadata : null}
        />
        {data?.length === 0 ? <EmptyWindow testId={testIds.empty} /> : children(data ?? undefined)}
      </ScrollView>
      {!data && <Loader style={StyleSheet.absoluteFill} />}
    </>
  );
}

const noStrips: readonly MOCStrip[] = [];

function Price() {
  const tab = useTab(MOC_TABS.Price);
  const branch = useSelector(getMOCPrice);
  const chosen = useChosenStrip(getDay(tab.filter), branch.data ?? noStrips);
  const renderChart = (strip?: MOCStrip) => (
    <MOCPriceChart date={tab.filter.date} metadata={tab.metadata} strip={strip} />
  );
  return (
    <StripTab
      branch={branch}
      tab={tab}
      testIds={{ error: 'Market-Price-error', empty: 'MOC-Price-Empty' }}
    >
      {(strips) => (
        <StripPanel chosen={chosen} data={strips ?? noStrips} fallback={renderChart()}>
          {renderChart}
        </StripPanel>
      )}
    </StripTab>
  );
}

export const MOCPrice = SafeAreaViewHOC(Price);

function Position() {
  const tab = useTab(MOC_TABS.Position);
  const branch = useSelector(getMOCPosition);
  const chosen = useChosenStrip(getDay(tab.filter), branch.data ?? noStrips);
  return (
    <StripTab
      branch={branch}
      tab={tab}
      testIds={{ error: 'MOC-Position-error', empty: 'MOC-Position-empty' }}
    >
      {(strips) =>
        strips && (
          <>
            <Text brandColor="label" style={styles.subtitle}>
              {t('moc.position.partials')}
            </Text>
            <MOCPositionChart chosen={chosen} data={strips} />
          </>
        )
      }
    </StripTab>
  );
}

export const MOCPosition = SafeAreaViewHOC(Position);

const styles = StyleSheet.create({
  unseen: { opacity: 0, pointerEvents: 'none' },
  // Leaves space below the chart, so that the filter button does not cover it.
  content: {
    flexGrow: 1,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight - metrics.gridStep,
  },
  subtitle: { marginBottom: metrics.gridStep },
});
