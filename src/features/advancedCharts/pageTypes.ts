import type {
  ChartingEvent,
  ChartingFunctions,
  ChartingInit,
  PageSymbol,
} from '@/features/charts/chartingPageTypes';
import type { CalculationRequest, LocalCalculation } from '@/features/charts/types';
import type { FoundSeries } from '@/features/charts/useOffers';

export type Choice = { label: string; value: string };

/** The user's settings for a symbol that is already on the chart. */
export type PlottedTerms = { currency?: string; uom?: string; source?: string; shiftBy?: number };

/** The settings that the page offers for a symbol that is being added. */
export type FxUomOffer = {
  unitConversionTypes: (Choice & { options: Choice[] })[];
  chartCurrency: Choice[];
  currentCurrencyCode: Choice;
  /** "N/A" for a symbol without a unit. */
  currentUnitId: Choice;
  plotted?: PlottedTerms;
};

export type FxUomSettings = {
  currntFxUomOption: 'defaultFxUom' | 'convertFxUom';
  currentPriceSource: Choice;
  currentCurrencyCode: Choice;
  currentUnitId: Choice;
  shiftBy: number | '';
};

/** The layout of a chart in a workspace. */
export type WidgetLayout = {
  layoutName?: string;
  layoutId?: string;
  savedSymbol?: string;
  resolution?: string;
  layout?: unknown;
};

export type WidgetLayoutState = WidgetLayout & {
  /** It has been changed since its widget was opened. */
  isEdited?: boolean;
  /** The page still shows an older one. */
  isRefreshNeed?: boolean;
};

/** A symbol with which the chart opens, in a currency and unit that may differ from its own. */
export type FirstSymbol = PageSymbol & Pick<PlottedTerms, 'currency' | 'uom'>;

export type AdvancedChartInitPayload = Omit<ChartingInit, 'symbol' | 'compareSymbols'> & {
  symbol?: FirstSymbol;
  compareSymbols?: readonly FirstSymbol[];
  exportV2Url: string;
  isFromForwardCurve: boolean;
  chartType?: string;
  /** Begins with a value a day, also of hourly series. */
  isDaily?: boolean;
  fromWs: boolean;
  /** A card takes no touches, so it has no toolbars. */
  isMiniView: boolean;
  /** Whether the user can add a price to a watchlist. */
  hasWatchlists: boolean;
  savedChartData?: WidgetLayout;
};

/** A saved calculation. `symbol` is the key under which the chart has shown it before. */
export type PlottedCurve = { shortKey: string; name?: string; symbol?: string };

export type AdvancedChartFunctions = ChartingFunctions & {
  init: (payload: AdvancedChartInitPayload) => void;
  saveToServer: (name: string) => void;
  /**
   * Shows the widget's layout as another device has changed it. `before` is the last one that the
   * app has heard of or sent.
   */
  showLayout: (latest: WidgetLayout, before: unknown) => void;
  /** Shows what the host has chosen in place of what it had before. The user's additions stay. */
  changeSymbols: (chosen: readonly FirstSymbol[], before: readonly FirstSymbol[]) => void;
  /** `id` comes back with the answer. */
  applyFilterModal: (request: CalculationRequest, id: number) => void;
  savedCustomCurveApply: (curves: readonly PlottedCurve[]) => void;
  removeSymbolCalculationItem: (items: readonly { symbol: string }[]) => void;
  updateFxUomHandler: (settings: FxUomSettings & FoundSeries) => void;
};

export type ChartPageEvent =
  | ChartingEvent
  | { type: 'onDataLoaded' }
  /** A symbol was pressed; its offer follows as soon as it has been loaded. */
  | { type: 'onSymbolPressed'; data: FoundSeries & { name: string } }
  | { type: 'onSymbolSearch'; data: FxUomOffer & FoundSeries }
  | { type: 'onAddToWatchlist'; data?: { symbol?: string } }
  /** The key of a removed series ends at its first "::". */
  | { type: 'onRemoveSymbol'; symbol: string }
  /** Empty if no watchlist can hold the anchor. */
  | { type: 'onAnchorChanged'; symbol: string }
  | { type: 'onCalcUpdate' | 'onCalcError'; id: number; data: readonly LocalCalculation[] }
  /** The answer to each `saveToServer`, in the same order. */
  | { type: 'onLayoutSaveEnded'; isSaved: boolean }
  | { type: 'onChartLayoutChanged'; data: WidgetLayout };
