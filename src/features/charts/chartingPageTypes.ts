import type { Palette, ThemeName } from '@/theme/colors';

import type { ChartingTexts } from './chartingTexts';
import type { ExportRow } from './types';

export type ChartingTheme = { colors: Palette; colorPallette: readonly string[]; theme: ThemeName };

export type PageSymbol = { name: string; color?: string };

/** What every page of a working chart is started with. */
export type ChartingInit = ChartingTheme & {
  symbol?: PageSymbol;
  compareSymbols?: readonly PageSymbol[];
  loadLastChart?: boolean;
  datafeedUrl: string;
  storageUrl: string;
  userPreferenceUrl: string;
  tavrinKongApiKey: string;
  accessToken: string;
  updateFrequency: number;
  enabledFeatures: readonly string[];
  disabledFeatures: readonly string[];
  mobileHeaders?: string;
};

/** What the app calls in every such page. */
export type ChartingFunctions = {
  loadChartFromServer: (id: string) => void;
  /** Nothing when the user has picked no file. */
  loadChartState: (state?: unknown) => void;
  startExporting: (isOn: true) => void;
  symbolAnchoreSymbol: (key: string) => void;
  setSymbolRange: (keys: readonly string[]) => void;
  /** A page polls for longer than a token lives. */
  renewToken: (accessToken: string) => void;
  setTheme: (theme: ChartingTheme) => void;
};

export type TrackedSymbol = {
  name: string;
  market_data_category?: string;
  description?: string;
  delivery_region?: string;
  commodity?: string;
};

/** What every such page tells the app. */
export type ChartingEvent =
  | { type: 'onChartReady' | 'onChartImportRequested' }
  | { type: 'onNotification' | 'onExportFailed' | 'onImageExport'; data: string }
  | { type: 'onTrackSymbol'; data: TrackedSymbol }
  | { type: 'onAddGiftedSymbol'; symbol: string }
  | { type: 'onAddSymbol'; symbol: string; isGifted?: boolean }
  | { type: 'onChartExport'; data: unknown }
  | { type: 'onExportCSV'; rowData: { data: ExportRow[]; widget?: unknown } }
  | { type: 'onLoadChart'; chartId: string }
  | { type: 'onRemoveChart'; id: string }
  | { type: 'onUpdateLayout'; id: string; configData: { configKey: { name: string } } };

/** What the page must know before it is started; it stands in the page's window. */
export type ChartingPageSettings = { texts: ChartingTexts; language: string };
