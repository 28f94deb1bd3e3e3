import { create } from '../grid/dom';
import { createButton } from './dialogs';
import { createLegend } from './legend';
import { texts } from './page';

export const afterPaint = (run: () => void) => requestAnimationFrame(() => setTimeout(run));

type Status = { isEmpty: boolean; isBusy: boolean; hasFailed: boolean };

export type StageOptions = {
  /** Without it there is no button: nobody can press one on a card. */
  onRetry?: () => void;
  /** Why there can be no chart, if trying again does not help. */
  getLack: () => string;
};

/** Between the axes of a narrower page, a legend has no room for names beside their figures. */
const NARROW = '(max-width: 480px)';

/** Puts the legend above the axes, at their full width, as long as the page is narrow. */
export function followWidth(stage: Element) {
  const query = window.matchMedia(NARROW);
  const place = () => stage.classList.toggle('above', query.matches);
  query.addEventListener('change', place);
  place();
}

/** The place of a chart: its canvas, its legend, and a message while there are no lines. */
export function createStage({ onRetry, getLack }: StageOptions) {
  const canvas = create('div', {
    className: 'canvas',
    attributes: { role: 'group', 'aria-label': texts.title },
  });
  const status = create('div', { className: 'status busy', attributes: { role: 'status' } });
  const waiting = create('div', {
    className: 'status busy',
    attributes: { role: 'status', hidden: true },
  });
  let waits = 0;
  const legend = createLegend();
  let shown = '';

  return {
    element: create(
      'main',
      { className: 'stage' },
      canvas,
      legend.element,
      legend.panes,
      status,
      waiting,
    ),
    canvas,
    legend,
    /** Shows over the lines that what the user has asked for is on its way. */
    async showWait<Answer>(answer: Promise<Answer>) {
      waits += 1;
      waiting.hidden = false;
      try {
        return await answer;
      } finally {
        waits -= 1;
        waiting.hidden = waits === 0;
      }
    },
    showStatus({ isEmpty, isBusy, hasFailed }: Status) {
      status.hidden = !isEmpty;
      status.classList.toggle('busy', isBusy);
      const problem = getLack() || (hasFailed ? texts.loadFailed : texts.noData);
      const message = isBusy || !isEmpty ? '' : problem;
      // The chart is drawn again and again, and the button must not be replaced under a finger.
      if (message === shown) return;
      shown = message;
      status.replaceChildren(message);
      if (message === texts.loadFailed && onRetry)
        status.append(createButton(texts.retry, onRetry));
    },
  };
}
