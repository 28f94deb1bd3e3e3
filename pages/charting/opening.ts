import type { ChartingFunctions } from '@/features/charts/chartingPageTypes';

import { notify, texts } from './page';

type Chart<State> = {
  /** Shows the chart with which the app has started the page. */
  open: () => Promise<void>;
  /** Returns false if the layout could not be opened. */
  openById: (id: string) => Promise<boolean>;
  isEmpty: () => boolean;
  readState: (value: unknown) => State | undefined;
  showImported: (state: State) => void;
};

/** Opens a chart, and returns the functions with which the app loads another layout or file. */
export function startOpening<State>(chart: Chart<State>) {
  let opening = chart.open();

  const loads: Pick<ChartingFunctions, 'loadChartFromServer' | 'loadChartState'> = {
    loadChartFromServer(id) {
      opening = chart
        .openById(id)
        .then((isOpen) => (isOpen || !chart.isEmpty() ? undefined : chart.open()));
    },

    loadChartState(value) {
      if (value === undefined) return;
      const imported = chart.readState(value);
      if (imported) chart.showImported(imported);
      else notify(texts.importFailed);
    },
  };

  return { loads, whenOpen: () => opening };
}
