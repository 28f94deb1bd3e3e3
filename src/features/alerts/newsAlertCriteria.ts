import {
  facetFilterNames,
  getChoice,
  IGNORED_CONTENT_TYPES,
  spotlightDefaultContentType,
} from '@/features/news/facets';

import type { AlertKeyValue, NewsAlertInput } from './types';

const ignored = IGNORED_CONTENT_TYPES.map((type) => type.toLowerCase());

const withoutIgnored = (types: readonly string[]) =>
  types.filter((type) => !ignored.includes(type.toLowerCase()));

/** Everything that a facet offers. */
const getOffered = ({ initialFacets }: NewsAlertInput, name: string): string[] =>
  initialFacets.find(({ Name }) => Name === name)?.Values.map(({ Value }) => Value) ?? [];

/** What was chosen of a facet; everything that it offers when nothing was. */
const getChosen = (input: NewsAlertInput, name: string): readonly string[] => {
  const chosen = getChoice(input.facetFilters, name);
  return chosen?.length ? chosen : getOffered(input, name);
};

function getContentTypes(input: NewsAlertInput): readonly string[] {
  const { type, contentType } = facetFilterNames;
  const chosenHere = getChoice(input.facetFilters, type);
  if (input.isFromAnalyticsResearch || input.type === 'spotlights') {
    return chosenHere ?? spotlightDefaultContentType;
  }
  if (input.type === 'briefings') return chosenHere ?? withoutIgnored(getOffered(input, type));

  const chosen = withoutIgnored(getChoice(input.facetFilters, contentType) ?? []);
  return chosen.length > 0 ? chosen : withoutIgnored(getOffered(input, contentType));
}

function getSectors(input: NewsAlertInput): readonly string[] {
  const { keySector } = input;
  if (!keySector?.length) return getChosen(input, facetFilterNames.sector);
  return typeof keySector === 'string' ? keySector.split(',') : keySector;
}

/** The filters of a list of articles, written as the criteria of an alert. */
export function getNewsAlertCriteria(input: NewsAlertInput): AlertKeyValue[] {
  const { keyword } = input.filters;
  return [
    { Key: 'sector', Values: getSectors(input) },
    { Key: 'geography', Values: getChosen(input, facetFilterNames.geography) },
    { Key: 'contentType', KeyValues: getContentTypes(input).map((Key) => ({ Key })) },
    { Key: 'commodity', Values: getChosen(input, facetFilterNames.commodity) },
    { Key: 'subjectArea', Values: getChosen(input, facetFilterNames.subject) },
    ...(keyword ? [{ Key: 'keyword', Values: [keyword] }] : []),
    ...(input.languages.length > 0 ? [{ Key: 'language', Values: input.languages }] : []),
    { Key: 'metadata', KeyValues: [{ Key: 'sourcePage', Values: ['generic'] }] },
  ];
}
