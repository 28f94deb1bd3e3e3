import type { Palette, ThemeName } from '@/theme/colors';
import type { ZonePreferences } from '@/utils/zoneOffsets';

import type { ChartingTexts } from './chartingTexts';
import type { ExportRequests, ExportRow } from './types';

export type ChartingTheme = { colors: Palette; colorPallette: readonly string[]; theme: ThemeName };

export type PageSymbol = { name: string };

/** What a page shows, from which another page can go on. */
export type HeldChart = {
  /** The layout that is open. `own` are the states in which this chart has opened or saved it. */
  shown: { id?: string; name?: string; isPublic?: boolean; own?: readonly unknown[] };
  /** The additions that it keeps. */
  kept: readonly string[];
  /** Whether the user has turned it into something else than the app has opened. */
  isChanged: boolean;
  state: unknown;
};

/** The data with which every page of an interactive chart starts. */
export type ChartingInit = ChartingTheme & {
  symbol?: PageSymbol;
  compareSymbols?: readonly PageSymbol[];
  loadLastChart?: boolean;
  /** Opens nothing until `loadChartFromServer` is called. */
  awaitsLayout?: boolean;
  /** What the page showed before the system ended it. */
  held?: HeldChart;
  datafeedUrl: string;
  storageUrl: string;
  userPreferenceUrl: string;
  tavrinKongApiKey: string;
  accessToken: string;
  updateFrequency: number;
  isSeen: boolean;
  enabledFeatures: readonly string[];
  disabledFeatures: readonly string[];
  mobileHeaders?: string;
};

/** The functions that the app can call in every such page. */
export type ChartingFunctions = {
  loadChartFromServer: (id: string) => void;
  /** Called without a state if the user has picked no file. */
  loadChartState: (state?: unknown) => void;
  startExporting: (isOn: true) => void;
  symbolAnchoreSymbol: (key: string) => void;
  setSymbolRange: (keys: readonly string[]) => void;
  /** Loads the latest values without changing what the chart shows. */
  refresh: () => void;
  /** Called when the chart, or the grid with its values, is covered or seen again. */
  setIsSeen: (isSeen: boolean) => void;
  /** Called when the device has a network again. Calls without an answer are then made anew. */
  endSilence: () => void;
  /** The answer to `onTokenRefused`: the new token, or the old one if there is none. */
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

/** The messages of every such page. */
export type ChartingEvent =
  | { type: 'onChartReady' | 'onChartImportRequested' | 'onTokenRefused' }
  | { type: 'onNotification' | 'onExportFailed' | 'onImageExport'; data: string }
  | { type: 'onTrackSymbol'; data: TrackedSymbol }
  | { type: 'onAddGiftedSymbol'; symbol: string }
  | { type: 'onAddSymbol'; symbol: string; isGifted?: boolean }
  | { type: 'onChartExport'; data: unknown }
  | {
      type: 'onExportCSV';
      rowData: { data: ExportRow[]; widget?: unknown };
      /** Added by the app. */
      requests?: ExportRequests;
    }
  /** The values of an exported chart have changed, and with them what stands in its grid. */
  | { type: 'onRowsChanged'; data: ExportRow[] }
  | { type: 'onLoadChart'; chartId: string }
  | { type: 'onRemoveChart'; id: string }
  /** Sent after each change; `isUnsaved` says whether the user has added what no layout holds. */
  | { type: 'onUnsavedWork'; isUnsaved: boolean; held?: HeldChart }
  | { type: 'onUpdateLayout'; id: string; configData: { configKey: { name: string } } };

/** The settings that a page needs before it starts; it reads them from its `window`. */
export type ChartingPageSettings = {
  /** The user's clocks. */
  zone: ZonePreferences;
  texts: ChartingTexts;
  language: string;
  /** How the user's culture writes a day, and a time of day. */
  datePattern: string;
  timePattern: string;
};
