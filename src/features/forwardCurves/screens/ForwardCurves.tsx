import type { ChartingEvent } from '@/features/charts/chartingPageTypes';
import type { ChartLayout } from '@/features/charts/types';

import { ForwardCurveContainer } from '../components/ForwardCurveContainer';
import { type ForwardCurveDefaults, loadForwardCurveDefaults } from '../loads';
import { TabContent } from './TabContent';

export type ForwardCurvesParams = {
  /** The curve to open. */
  curveCode?: string;
  /** Opens `layout`. */
  fromBookmark?: boolean;
  layout?: Pick<ChartLayout, 'id'>;
};

type ForwardCurvesProps = ForwardCurvesParams & { onEvent: (event: ChartingEvent) => void };

/** Decides what the curves open with: the given one, the last layout, or the default curve. */
export function ForwardCurves({ curveCode, fromBookmark, layout, onEvent }: ForwardCurvesProps) {
  const renderChart = ({ lastSavedChart, anchorSymbol }: ForwardCurveDefaults) => (
    <ForwardCurveContainer
      fromBookmark={fromBookmark}
      lastSavedChart={lastSavedChart}
      layout={layout}
      loadLastChart={!curveCode && Boolean(lastSavedChart)}
      onEvent={onEvent}
      symbol={{ name: curveCode ?? anchorSymbol ?? '' }}
    />
  );

  return <TabContent onLoad={loadForwardCurveDefaults} renderContent={renderChart} />;
}
