import { list, number, orElse, record, required, text } from '@/utils/shape';

import type {
  AnalyticsDataset,
  AnalyticsPage,
  AutoCompleteItem,
  ForwardCurve,
  ReportName,
  SearchPage,
} from './types';

export const autoCompleteShape = list(
  record<AutoCompleteItem>({
    Code: required(text),
    Description: orElse(text, ''),
    Currency: text,
    UOM: text,
  }),
);

const forwardCurve = record<ForwardCurve>({
  Id: text,
  Curve_Code: required(text),
  Description: text,
  Commodity: text,
  Delivery_Region: text,
  CurrencyAndUOM: text,
});

export const forwardCurvePageShape = (askedPage: number) =>
  record<SearchPage<ForwardCurve>>({
    Items: required(list(forwardCurve)),
    Page: orElse(number, askedPage),
    TotalPages: orElse(number, askedPage),
    TotalRecordCount: number,
  });

const dataset = record<AnalyticsDataset>({
  key: required(text),
  description: text,
  shortDescription: text,
  mediumDescription: text,
  dataType: text,
  sector: list(text),
  geography: list(text),
});

export function analyticsPageShape(page: number, pageSize: number) {
  const metadata = record<AnalyticsPage['metadata']>({
    page: orElse(number, page),
    count: orElse(number, 0),
    pageSize: orElse(number, pageSize),
  });
  return record<AnalyticsPage>({
    metadata: orElse(metadata, { page, count: 0, pageSize }),
    results: required(list(dataset)),
  });
}

export const reportNamesShape = list(
  record<ReportName>({ name: text, packageShortCode: text, language: text }),
);
