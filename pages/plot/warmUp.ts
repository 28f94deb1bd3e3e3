import { Chart } from 'chart.js';

import { create } from '../grid/dom';

const steps = [
  () => new Intl.NumberFormat(Chart.defaults.locale).format(1),
  () =>
    new Chart(create('canvas'), {
      type: 'bar',
      data: { labels: ['', ''], datasets: [{ data: [1, 2] }] },
      options: { animation: false, responsive: false },
    }).destroy(),
];

/**
 * The first chart of a page takes three times as long as the next one. Most of that work is done
 * here, in separate tasks, while the app prepares its data.
 */
export function warmUp() {
  for (const step of steps) setTimeout(step);
}
