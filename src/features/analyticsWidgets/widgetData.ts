import { facetFieldListShape } from '@/records/series/shapes';
import {
  boolean,
  dictionary,
  either,
  list,
  nullable,
  number,
  orElse,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type { ColumnField, ColumnSetting, ConversionOption, SeriesView } from './types';

type Choice = { label: string; value: string };

const choice = either(record<Choice>({ label: orElse(text, ''), value: required(text) }), text);

const choices = list(choice);

/** An entry has choices, or an id or a time. */
const entryValue: Shape<(Choice | string)[] | string | number> = {
  read: (value) => (Array.isArray(value) ? choices.read(value) : textOrNumber.read(value)),
};

const entry = record<{
  label: string;
  name?: string;
  value: (Choice | string)[] | string | number;
}>({
  label: orElse(text, ''),
  name: text,
  value: required(entryValue),
});

const member: Shape<ReturnType<typeof entry.read> | ReturnType<typeof facetFieldListShape.read>> = {
  read: (value) => (Array.isArray(value) ? facetFieldListShape.read(value) : entry.read(value)),
};

export const filtersShape = list(dictionary(member));

export const optionsShape = list(
  record<ConversionOption>({
    dataset: required(text),
    targetCurrency: text,
    targetUOM: text,
    aggregateFrequency: text,
    aggregateFunction: text,
    aggregateView: text,
    decimalPlaces: textOrNumber,
    searchQuery: text,
  }),
);

export const columnsSettingsShape = list(
  record<ColumnSetting>({
    dataset: required(text),
    provider: text,
    columnField: list(
      record<ColumnField>({
        field: required(text),
        hide: orElse(boolean, false),
        rowGroup: boolean,
        rowGroupIndex: nullable(number),
      }),
    ),
  }),
);

export const chartDataViewShape = list(
  record<SeriesView>({
    name: required(text),
    key: text,
    color: text,
    visible: orElse(boolean, true),
  }),
);
