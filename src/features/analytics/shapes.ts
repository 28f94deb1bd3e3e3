import { resultsOf } from '@/records/series/shapes';
import {
  anything,
  boolean,
  dictionary,
  list,
  number,
  orElse,
  record,
  required,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  AnalyticPage,
  AnalyticPagePayload,
  AnalyticsFacet,
  AnalyticsSeries,
  DataAnswer,
  DataPoint,
  DataSeries,
  Paging,
  SavedFacetFilter,
} from './types';

export const searchAnswerShape = resultsOf(
  record<AnalyticsSeries>({
    hashKey: required(text),
    shortKey: text,
    shortDescription: text,
    uom: text,
    currency: text,
    geography: list(text),
    metadata: dictionary(text),
    flatPriceName: text,
  }),
);

export const dataAnswerShape = record<DataAnswer>({
  results: required(
    list(
      record<DataSeries>({
        key: required(text),
        asOfDate: text,
        data: list(record<DataPoint>({ date: required(text), value: required(textOrNumber) })),
      }),
    ),
  ),
  metadata: record<Paging>({
    count: orElse(number, 0),
    pageSize: orElse(number, 0),
    totalPages: orElse(number, 0),
    page: orElse(number, 1),
  }),
});

type HistoryPoint = { AssessDate: string; Value: number | string };
type HistoryPaging = { TotalPages: number; Count: number; PageSize: number };
export type HistoryEntry = { Symbol: string; Data: HistoryPoint[] };

export const symbolHistoryShape = record<{ Results: HistoryEntry[]; Metadata?: HistoryPaging }>({
  Results: required(
    list(
      record<HistoryEntry>({
        Symbol: required(text),
        Data: list(
          record<HistoryPoint>({ AssessDate: required(text), Value: required(textOrNumber) }),
        ),
      }),
    ),
  ),
  Metadata: record<HistoryPaging>({
    TotalPages: orElse(number, 0),
    Count: orElse(number, 0),
    PageSize: orElse(number, 0),
  }),
});

export const analyticsFacetsShape = list(
  record<AnalyticsFacet>({
    Name: required(text),
    Values: list(
      record<AnalyticsFacet['Values'][number]>({ Value: required(text), Count: number }),
    ),
  }),
);

export const analyticPageShape = record<AnalyticPage>({
  id: orElse(text, ''),
  payload: orElse(
    record<AnalyticPagePayload>({
      toggleChart: orElse(boolean, false),
      toggleTranspose: orElse(boolean, false),
      grid: anything,
      facetFilter: list(
        record<SavedFacetFilter>({
          Name: required(text),
          Title: text,
          Values: list(
            record<SavedFacetFilter['Values'][number]>({
              checked: boolean,
              Value: orElse(text, ''),
            }),
          ),
        }),
      ),
    }),
    { toggleChart: false, toggleTranspose: false, grid: {}, facetFilter: [] },
  ),
});
