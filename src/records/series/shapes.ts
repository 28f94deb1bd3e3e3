import {
  anything,
  boolean,
  dictionary,
  either,
  list,
  number,
  orElse,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  Calculation,
  FacetField,
  FacetValues,
  FxUomConfig,
  FxUomInfo,
  NonTimeSeriesDataSet,
  SeriesRow,
  SeriesValues,
} from './types';

export const resultsOf = <Entry>(entry: Shape<Entry>) =>
  record<{ results: Entry[] }>({ results: required(list(entry)) });

export const calculationShape = record<Calculation>({
  id: required(text),
  shortKey: required(text),
  name: orElse(text, ''),
  symbols: list(text),
  currency: orElse(text, 'N/A'),
  uom: orElse(text, 'N/A'),
  type: orElse(text, 'Total'),
  shiftBy: orElse(text, '0'),
  operandsType: text,
  createdDate: text,
  updatedDate: text,
});

export const shortKeyShape = record<{ ShortKey: string }>({ ShortKey: required(text) });

export const persistedKeysShape = record<{ Status?: string; ConfigKeys: { ShortKey: string }[] }>({
  Status: text,
  ConfigKeys: list(shortKeyShape),
});

export const fxUomConfigShape = record<FxUomConfig>({
  units: dictionary(list(record<{ id: string }>({ id: required(text) }))),
  currency_codes: list(text),
});

export const fxUomInfoShape = record<FxUomInfo>({
  unit_conversion_types: list(
    record<FxUomInfo['unit_conversion_types'][number]>({
      Category: required(text),
      UOM: list(text),
    }),
  ),
  unit_id: orElse(text, 'N/A'),
  currency_code: orElse(text, 'N/A'),
});

export const facetsShape = list(
  record<FacetValues>({
    Name: required(text),
    Values: list(record<{ Value: string }>({ Value: required(text) })),
    isHidden: boolean,
  }),
);

export const facetFieldListShape = list(
  record<FacetField>({
    Name: required(text),
    Description: orElse(text, ''),
    IsFilterable: boolean,
    isHidden: boolean,
    aggregationField: boolean,
  }),
);

export const facetFieldsShape = record<{ FacetFields: FacetField[] }>({
  FacetFields: required(facetFieldListShape),
});

export const dataSetShape = record<NonTimeSeriesDataSet>({
  sector: list(text),
  dataType: required(text),
  metadataUrl: orElse(text, ''),
  dataUrl: orElse(text, ''),
  facetFields: facetFieldListShape,
  featureFlag: text,
  pageSize: number,
  additionalFilterParams: text,
  dataFields: list(
    record<NonTimeSeriesDataSet['dataFields'][number]>({
      field: required(text),
      headerName: required(text),
      rowGroup: boolean,
    }),
  ),
});

type Counts = { count: number; totalPages: number };

const metadata = orElse(
  record<Counts>({ count: orElse(number, 0), totalPages: orElse(number, 1) }),
  { count: 0, totalPages: 1 },
);

/** An answer that is one page of many. */
export const pageOf = <Entry>(entry: Shape<Entry>) =>
  record<{ results: Entry[]; metadata: Counts }>({ results: required(list(entry)), metadata });

export const seriesRowShape = record<SeriesRow>({
  key: required(text),
  groupByVal: text,
  shortDescription: text,
  mediumDescription: text,
  hashKey: text,
  currency: text,
  uom: text,
  geography: list(text),
  dataFrequency: either(text, list(text)),
  metadata: dictionary(anything),
});

export const seriesValuesShape = record<SeriesValues>({
  key: orElse(text, ''),
  data: list(
    record<SeriesValues['data'][number]>({ date: required(text), value: orElse(textOrNumber, '') }),
  ),
  formula: list(
    record<{ title: string; value?: number | string }>({
      title: required(text),
      value: textOrNumber,
    }),
  ),
  dynamicKey: record<{ AsOf?: string }>({ AsOf: text }),
  asOfDate: text,
  lastModifiedDate: text,
});

export const calculationValuesShape = record<{ results?: SeriesValues; metadata: Counts }>({
  results: seriesValuesShape,
  metadata,
});

export const rowShape = dictionary(anything);
