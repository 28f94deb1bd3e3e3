import {
  dictionary,
  figure,
  list,
  type Members,
  number,
  optional,
  orElse,
  record,
  required,
  text,
} from '@/utils/shape';

import type {
  ClosePrices,
  PriceSymbol,
  SymbolMetadata,
  SymbolPage,
  SymbolRationale,
} from './types';

const symbolMembers: Members<PriceSymbol> = {
  Symbol: required(text),
  Description: text,
  Currency: text,
  UOM: text,
  CurrencyAndUOM: text,
  Commodity: text,
  Delivery_Region: text,
  Price: figure,
  DeltaPrice: figure,
  DeltaPercent: figure,
  High: figure,
  Low: figure,
  AssessmentDate: text,
  Timestamp: text,
  MDC_CODE: optional(list(text)),
  MetadataRows: dictionary(figure),
};

export const symbolPageShape = record<SymbolPage>({
  Items: required(list(record<PriceSymbol>(symbolMembers))),
  Page: orElse(number, 1),
  Total: orElse(number, 0),
  TotalRecordCount: orElse(number, 0),
});

export const symbolMetadataShape = record<SymbolMetadata>({
  ...symbolMembers,
  AssessedDatetime: text,
  MetadataRows: dictionary(figure),
});

export const closePricesShape = list(record<ClosePrices>({ Code: required(text) }));

export const rationalesShape = record<{ Items: SymbolRationale[] }>({
  Items: required(
    list(
      record<SymbolRationale>({
        Id: required(text),
        Headline: text,
        UpdatedDate: text,
        Lead: text,
        Body: text,
      }),
    ),
  ),
});
