import { chartingEventShapes, holding, readPageEvent } from '@/features/charts/chartingEvents';
import { boolean, orElse, record, required, text } from '@/utils/shape';

import type { ContractSymbol, CurvePageEvent } from './pageTypes';

const contract = record<ContractSymbol>({
  curveCode: required(text),
  description: orElse(text, ''),
});

const shapes = {
  ...chartingEventShapes,
  showTickerContext: holding('data', holding('contractSymbol', contract)),
  changeIsSeriesSymbolRequest: holding('data', boolean),
  onSymbolSearch: record<{ symbol: string; name?: string }>({ symbol: required(text), name: text }),
};

export const readCurvePageEvent = (message: unknown) =>
  readPageEvent<CurvePageEvent>(shapes, message);
