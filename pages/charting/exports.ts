import type { ChartingEvent, ChartingTheme } from '@/features/charts/chartingPageTypes';
import type { ExportRow } from '@/features/charts/types';

import { post } from '../bridge';
import type { Row } from './dialogs';
import { type LegendEntry, writeNote } from './legend';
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
const PANE_GAP = 4;

type PictureParts = {
  canvas: HTMLCanvasElement;
  heading: string;
  entries: readonly LegendEntry[];
  /** Where each pane begins, in pixels. */
  paneTops?: readonly number[];
};

/**
 * The chart as a JPEG. The legend is not part of the chart's canvas: it is drawn above it, and in
 * the panes that have one of their own.
 */
export function takePicture(
  { canvas: chart, heading, entries, paneTops = [] }: PictureParts,
  { colors }: ChartingTheme,
) {
  const shown = entries.filter(({ isHidden }) => !isHidden);
  const above = shown.filter(({ pane }) => !pane);
  const scale = devicePixelRatio;
  const top = (above.length + 1) * LINE_HEIGHT + 2 * MARGIN;
  const canvas = document.createElement('canvas');
  canvas.width = chart.width;
  canvas.height = chart.height + Math.round(top * scale);
  const pen = canvas.getContext('2d');
  if (!pen) return canvas.toDataURL('image/jpeg');

  pen.fillStyle = colors.panel;
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(chart, 0, Math.round(top * scale));
  pen.scale(scale, scale);
  pen.font = '12px Inter, sans-serif';
  const width = canvas.width / scale - 2 * MARGIN;

  function writeLine(entry: LegendEntry, y: number) {
    if (!pen) return;
    const { label, color, read } = entry;
    pen.fillStyle = color;
    pen.fillRect(MARGIN, y + 4, 8, 8);
    pen.fillStyle = colors.headText;
    const words = [
      label,
      ...read().map(({ text, day }) => (day ? `${text} (${day})` : text)),
      writeNote(entry),
    ].join('  ');
    pen.fillText(words, MARGIN + 14, y + 12, width - 14);
  }

  pen.fillStyle = colors.label;
  pen.fillText(heading, MARGIN, MARGIN + 12, width);
  above.forEach((entry, index) => writeLine(entry, MARGIN + (index + 1) * LINE_HEIGHT));
  for (const entry of shown)
    if (entry.pane) writeLine(entry, top + (paneTops[entry.pane] ?? 0) + PANE_GAP);
  return canvas.toDataURL('image/jpeg', 0.92);
}

/** The menu rows that export and import a chart. */
export const getExportMenuRows = (getPicture: () => string, getState: () => unknown): Row[] => [
  { label: texts.picture, run: () => tell({ type: 'onImageExport', data: getPicture() }) },
  { label: texts.exportState, run: () => tell({ type: 'onChartExport', data: getState() }) },
  { label: texts.importState, run: () => tell({ type: 'onChartImportRequested' }) },
];
