import { t } from '@/i18n/t';

const names = [
  'title',
  'symbol',
  'compare',
  'search',
  'noMatches',
  'studies',
  'needsRange',
  'needsVolume',
  'needsSeries',
  'resolution',
  'daily',
  'weekly',
  'monthly',
  'more',
  'line',
  'area',
  'step',
  'candles',
  'percent',
  'log',
  'all',
  'legend',
  'save',
  'saveLayout',
  'saveAs',
  'layouts',
  'noLayouts',
  'name',
  'nameTaken',
  'rename',
  'delete',
  'layoutSaved',
  'saveFailed',
  'picture',
  'exportState',
  'importState',
  'convert',
  'settings',
  'hide',
  'show',
  'remove',
  'close',
  'retry',
  'noData',
] as const;

/** What the pages of the working charts say, in the language of the interface. */
export const getChartingTexts = () => ({
  ...(Object.fromEntries(names.map((name) => [name, t(`chartPage.${name}`)])) as Record<
    (typeof names)[number],
    string
  >),
  apply: t('advancedChart.apply'),
  addToWatchlist: t('contextMenuOptions.advancedChart.watchlist'),
  loadFailed: t('common.error.communicationMessage'),
  importFailed: t('common.error.failToImport'),
});

export type ChartingTexts = ReturnType<typeof getChartingTexts>;
