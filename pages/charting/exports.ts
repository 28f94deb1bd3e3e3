import type { ChartingEvent, ChartingTheme } from '@/features/charts/chartingPageTypes';
import type { ExportRow } from '@/features/charts/types';

import { post } from '../bridge';
import type { Row } from './dialogs';
import type { LegendEntry } from './legend';
import { texts } from './page';

const tell = post<ChartingEvent>;

/** Keys become the header of a CSV file, whose names are not quoted. */
export const toKey = (symbol: string, description: string, part: string) =>
  `${symbol}|${description} : ${part}`.replace(/\s*[,"\r\n]\s*/g, ' ');

export function exportRows(data: ExportRow[], symbol: { name?: string; description?: string }) {
  if (data.length === 0) {
    tell({ type: 'onExportFailed', data: texts.noData });
    return;
  }
  const widget = { _options: { datafeed: { _lastSymbolDetails: { lastReponseData: symbol } } } };
  tell({ type: 'onExportCSV', rowData: { data, widget } });
}

const LINE_HEIGHT = 18;
const MARGIN = 8;

/** The chart as a JPEG. The legend is drawn above it, as it is not part of the chart's canvas. */
export function takePicture(
  chart: HTMLCanvasElement,
  legend: readonly LegendEntry[],
  { colors }: ChartingTheme,
) {
  const entries = legend.filter(({ isHidden }) => !isHidden);
  const scale = devicePixelRatio;
  const top = Math.round((entries.length * LINE_HEIGHT + 2 * MARGIN) * scale);
  const canvas = document.createElement('canvas');
  canvas.width = chart.width;
  canvas.height = chart.height + top;
  const pen = canvas.getContext('2d');
  if (!pen) return canvas.toDataURL('image/jpeg');

  pen.fillStyle = colors.panel;
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(chart, 0, top);
  pen.scale(scale, scale);
  pen.font = '12px Inter, sans-serif';
  entries.forEach(({ label, note, color, read }, index) => {
    const y = MARGIN + index * LINE_HEIGHT;
    pen.fillStyle = color;
    pen.fillRect(MARGIN, y + 4, 8, 8);
    pen.fillStyle = colors.headText;
    const words = [label, ...read().map(({ text }) => text), note ?? ''].join('  ');
    pen.fillText(words, MARGIN + 14, y + 12, canvas.width / scale - 2 * MARGIN - 14);
  });
  return canvas.toDataURL('image/jpeg', 0.92);
}

/** The menu rows that export and import a chart. */
export const getExportMenuRows = (getPicture: () => string, getState: () => unknown): Row[] => [
  { label: texts.picture, run: () => tell({ type: 'onImageExport', data: getPicture() }) },
  { label: texts.exportState, run: () => tell({ type: 'onChartExport', data: getState() }) },
  { label: texts.importState, run: () => tell({ type: 'onChartImportRequested' }) },
];
