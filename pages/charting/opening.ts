import type { ChartingFunctions } from '@/features/charts/chartingPageTypes';

import { notify, texts } from './page';

type Chart<State> = {
  /** Shows what the host has started the page with. */
  open: () => Promise<void>;
  /** Gives whether the chart has been seen to. */
  openById: (id: string) => Promise<boolean>;
  isEmpty: () => boolean;
  readState: (value: unknown) => State | undefined;
  showImported: (state: State) => void;
};

/** Opens a chart, and gives the calls with which the app puts a layout or a file in its place. */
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
