import {
  chartingEventShapes,
  holding,
  readPageEvent,
  withoutMembers,
} from '@/features/charts/chartingEvents';
import { localCalculationShape } from '@/features/charts/shapes';
import type { LocalCalculation } from '@/features/charts/types';
import type { FoundSeries } from '@/features/charts/useOffers';
import { anything, boolean, list, number, record, required, text } from '@/utils/shape';

import type { ChartPageEvent, Choice, FxUomOffer, PlottedTerms, WidgetLayout } from './pageTypes';

const choiceMembers = { label: required(text), value: required(text) };
const choice = record<Choice>(choiceMembers);
const foundMembers = { symbol: required(text), isAnchor: required(boolean) };
const calculations = record<{ id: number; data: LocalCalculation[] }>({
  id: required(number),
  data: required(list(localCalculationShape)),
});

export const widgetLayoutShape = record<WidgetLayout>({
  layoutName: text,
  layoutId: text,
  savedSymbol: text,
  resolution: text,
  layout: anything,
});

const shapes = {
  ...chartingEventShapes,
  onDataLoaded: withoutMembers,
  onSymbolPressed: holding(
    'data',
    record<FoundSeries & { name: string }>({ ...foundMembers, name: required(text) }),
  ),
  onSymbolSearch: holding(
    'data',
    record<FxUomOffer & FoundSeries>({
      ...foundMembers,
      unitConversionTypes: list(
        record<Choice & { options: Choice[] }>({ ...choiceMembers, options: list(choice) }),
      ),
      chartCurrency: list(choice),
      currentCurrencyCode: required(choice),
      currentUnitId: required(choice),
      plotted: record<PlottedTerms>({ currency: text, uom: text, source: text, shiftBy: number }),
    }),
  ),
  onAddToWatchlist: record<{ data?: { symbol?: string } }>({
    data: record<{ symbol?: string }>({ symbol: text }),
  }),
  onRemoveSymbol: holding('symbol', text),
  onAnchorChanged: holding('symbol', text),
  onCalcUpdate: calculations,
  onCalcError: calculations,
  onChartLayoutChanged: holding('data', widgetLayoutShape),
  onLayoutSaveEnded: holding('isSaved', boolean),
};

export const readChartPageEvent = (message: unknown) =>
  readPageEvent<ChartPageEvent>(shapes, message);
