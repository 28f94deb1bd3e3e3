import type { ChartPageSettings } from '@/features/charts/chartPageTypes';

import { receive } from '../bridge';
import { createPageChart } from './chart';

declare global {
  interface Window {
    // Set by the app before the page's own scripts run.
    chartPage: ChartPageSettings;
  }
}

const settings = window.chartPage;
const { style } = document.documentElement;
style.colorScheme = settings.theme;
style.background = settings.colors.background;
for (const [name, color] of Object.entries(settings.colors)) style.setProperty(`--${name}`, color);

receive(createPageChart(settings));
