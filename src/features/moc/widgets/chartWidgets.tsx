import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import type { AnyWidgetProps, MiniWidgetProps } from '@/features/workspace/widgetProps';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { MOCPositionChart } from '../components/MOCPositionChart';
import { MOCPriceChart } from '../components/MOCPriceChart';
import { StripPanel, useChosenStrip } from '../components/StripPanel';
import { formatDay } from '../days';
import { MOCWidgetFrame } from './MOCWidgetFrame';
import { useMOCPosition, useMOCPrice } from './useMOCData';
import { WindowTitle } from './WindowTitle';

/** A chart fills the widget, and scrolls where that is too low for it. */
function ChartArea({ isMiniView, children }: { isMiniView?: boolean; children: ReactNode }) {
  return (
    <ScrollView
      contentContainerStyle={[styles.area, !isMiniView && styles.fullArea]}
      scrollEnabled={!isMiniView}
    >
      {children}
    </ScrollView>
  );
}

/** Shows who has traded with whom in one market's window, as full view or card. */
export function MOCPositionWidget(props: AnyWidgetProps) {
  const { load, strips, metadata } = useMOCPosition(props);
  const { appliedFilters } = load.filter;
  const { marketMOC, datePicker, isCumulative } = appliedFilters;
  const chosen = useChosenStrip(`${marketMOC} ${datePicker}`, strips);

  return (
    <MOCWidgetFrame
      isEmpty={strips.length === 0}
      isMiniView={props.isMiniView}
      load={load}
      testIds={{
        error: 'MOC-Position-error',
        empty: 'MOC-Position-empty',
        filter: 'moc-filter-button',
      }}
    >
      <ChartArea key={`${marketMOC} ${datePicker} ${isCumulative}`} isMiniView={props.isMiniView}>
        <WindowTitle
          filter={appliedFilters}
          isMiniView={props.isMiniView}
          metadata={metadata}
          strips={strips}
        />
        {isCumulative && (
          <Text brandColor="label" style={styles.subtitle}>
            {t('moc.position.partials')}
          </Text>
        )}
        <MOCPositionChart chosen={chosen} data={strips} isMiniView={props.isMiniView} />
      </ChartArea>
    </MOCWidgetFrame>
  );
}

export function MOCPositionMiniWidget(props: MiniWidgetProps) {
  return <MOCPositionWidget {...props} isMiniView />;
}

/** Shows how the bids and offers of one market's window have converged, as full view or card. */
export function MOCPriceWidget(props: AnyWidgetProps) {
  const { load, strips, metadata } = useMOCPrice(props);
  const { appliedFilters } = load.filter;
  const { marketMOC, datePicker } = appliedFilters;
  const chosen = useChosenStrip(`${marketMOC} ${datePicker}`, strips);
  const day = formatDay(datePicker, useSelector(getPreferences));
  const title = metadata
    ? [marketMOC, day, metadata.Region, metadata.StartTimeDisplay, metadata.EndTimeDisplay]
    : [day];

  return (
    <MOCWidgetFrame
      isEmpty={strips.length === 0}
      isMiniView={props.isMiniView}
      load={load}
      testIds={{ error: 'widget-Market-Price-error' }}
    >
      <ChartArea key={`${marketMOC} ${datePicker}`} isMiniView={props.isMiniView}>
        {props.isMiniView ? (
          <WindowTitle isMiniView filter={appliedFilters} metadata={metadata} />
        ) : (
          <Text isBold isHeaderView brandColor="headText" style={styles.title}>
            {title.filter(Boolean).join(' - ')}
          </Text>
        )}
        <StripPanel chosen={chosen} data={strips}>
          {(strip) => <MOCPriceChart date={datePicker} metadata={metadata} strip={strip} />}
        </StripPanel>
      </ChartArea>
    </MOCWidgetFrame>
  );
}

export function MOCPriceMiniWidget(props: MiniWidgetProps) {
  return <MOCPriceWidget {...props} isMiniView />;
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, padding: metrics.gridStep },
  // Leaves space below the chart, so that the filter button and the workspace's menu do not cover
  // it.
  fullArea: {
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight + 3 * metrics.gridStep,
  },
  title: { paddingVertical: metrics.gridStep, fontSize: 16, lineHeight: 22 },
  subtitle: { marginBottom: metrics.gridStep },
});
