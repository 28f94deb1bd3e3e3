import type { AdvancedChartInitPayload, ChartPageEvent } from '@/features/advancedCharts/pageTypes';

import { post, receive } from '../bridge';
import { language } from '../charting/page';
import { startChart } from './chart';

document.documentElement.lang = language;

let isStarted = false;

receive({
  init(payload: AdvancedChartInitPayload) {
    if (isStarted) return;
    isStarted = true;
    receive(startChart(payload));
    post<ChartPageEvent>({ type: 'onChartReady' });
  },
});
