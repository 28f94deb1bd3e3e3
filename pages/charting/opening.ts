import type { ChartingFunctions } from '@/features/charts/chartingPageTypes';

import { notify, texts } from './page';

type Chart<State> = {
  /** Shows the chart with which the app has started the page. */
  open: () => Promise<void>;
  /** Opens a saved layout, or says why there is none. */
  openById: (id: string) => Promise<void>;
  readState: (value: unknown) => State | undefined;
  showImported: (state: State) => void;
};

/** Opens a chart, and returns the functions with which the app loads another layout or file. */
export function startOpening<State>(chart: Chart<State>) {
  let { open } = chart;
  let isOpening = false;
  let opening = begin();

  function begin() {
    isOpening = true;
    const own = open().finally(() => {
      if (own === opening) isOpening = false;
    });
    return own;
  }
  /** Whoever comes back while the chart is being opened needs nothing else. */
  const openAgain = () => {
    if (!isOpening) opening = begin();
  };

  const loads: Pick<ChartingFunctions, 'loadChartFromServer' | 'loadChartState'> = {
    loadChartFromServer(id) {
      open = () => chart.openById(id);
      opening = begin();
    },

    loadChartState(value) {
      if (value === undefined) return;
      const imported = chart.readState(value);
      if (imported) chart.showImported(imported);
      else notify(texts.importFailed);
    },
  };

  return { loads, openAgain, whenOpen: () => opening };
}
