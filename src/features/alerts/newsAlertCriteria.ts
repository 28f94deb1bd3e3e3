import type { Facet, FacetFilters } from '@/constants/filters';
import {
  facetFilterNames,
  getChoice,
  IGNORED_CONTENT_TYPES,
  spotlightDefaultContentType,
} from '@/records/facets/newsFacets';
import { getOwn } from '@/utils/getOwn';

import { getCriteria } from './alertRecord';
import type { Alert, AlertInput, AlertKeyValue, WrittenContentTab } from './types';

const { sector, geography, commodity, subject, contentType, type } = facetFilterNames;

export const SUBSCRIBER_NOTES = 'Subscriber Notes';

const ignored = IGNORED_CONTENT_TYPES.map((name) => name.toLowerCase());

const withoutIgnored = (types: readonly string[]) =>
  types.filter((name) => !ignored.includes(name.toLowerCase()));

/** Everything that a facet offers. */
export const getOffered = (facets: readonly Facet[] | undefined, name: string): string[] =>
  facets?.find(({ Name }) => Name === name)?.Values.map(({ Value }) => Value) ?? [];

const getChosen = ({ facetFilters = {} }: AlertInput, name: string) =>
  getChoice(facetFilters, name) ?? [];

/** The tabs of the search that list one kind of content. */
const singleKindTabs: Partial<Record<WrittenContentTab, { kind: string; sourcePage: string }>> = {
  commentary: { kind: 'Market Commentary', sourcePage: 'Market Commentary' },
  rationale: { kind: 'Rationale', sourcePage: 'assessmentrationale' },
  subscriberNotes: { kind: SUBSCRIBER_NOTES, sourcePage: 'generic' },
};

const getSingleKind = ({ isFromCommodityMarkets, screenName }: AlertInput) =>
  singleKindTabs[isFromCommodityMarkets ? 'subscriberNotes' : (screenName ?? 'news')];

function getContentTypes(input: AlertInput): readonly string[] {
  const { facetFilters = {}, initialFacets } = input;
  const single = getSingleKind(input);
  if (single) return [single.kind];

  const chosenHere = getChoice(facetFilters, type);
  if (input.isFromAnalyticsResearch || input.type === 'spotlights') {
    return chosenHere ?? spotlightDefaultContentType;
  }
  if (input.type === 'briefings') {
    return chosenHere ?? withoutIgnored(getOffered(initialFacets, type));
  }
  const chosen = withoutIgnored(getChoice(facetFilters, contentType) ?? []);
  return chosen.length > 0 ? chosen : withoutIgnored(getOffered(initialFacets, contentType));
}

function getSectors(input: AlertInput): readonly string[] {
  const { keySector } = input;
  if (!keySector?.length) return getChosen(input, sector);
  return typeof keySector === 'string' ? keySector.split(',') : keySector;
}

export const getLanguageCriteria = ({ languages = [] }: AlertInput): AlertKeyValue[] =>
  languages.length > 0 ? [{ Key: 'language', Values: languages }] : [];

function getTopics(input: AlertInput) {
  const chosen = getChosen(input, subject);
  return chosen.length > 0 ? chosen : getOffered(input.initialFacets, subject);
}

/**
 * The filters of a list of articles, written as the criteria of an alert. Where no type or topic is
 * chosen, it names all of them. Of the markets and regions a list offers only those that have hits
 * today: an alert on these would miss the first hit from another one, and not be found tomorrow.
 */
export function getNewsAlertCriteria(input: AlertInput): AlertKeyValue[] {
  const keyword = input.filters?.keyword;
  const sourcePage = getSingleKind(input)?.sourcePage ?? 'generic';
  const toEntry = (Key: string): AlertKeyValue =>
    Key === SUBSCRIBER_NOTES ? { Key, Values: getChosen(input, type) } : { Key };

  return [
    { Key: 'sector', Values: getSectors(input) },
    { Key: 'geography', Values: getChosen(input, geography) },
    { Key: 'contentType', KeyValues: getContentTypes(input).map(toEntry) },
    { Key: 'commodity', Values: getChosen(input, commodity) },
    { Key: 'subjectArea', Values: getTopics(input) },
    ...(keyword ? [{ Key: 'keyword', Values: [keyword] }] : []),
    ...getLanguageCriteria(input),
    { Key: 'metadata', KeyValues: [{ Key: 'sourcePage', Values: [sourcePage] }] },
  ];
}

/** The facets behind the criteria. Keyword, language and source page have none. */
const facetNames: Readonly<Record<string, string>> = {
  sector,
  geography,
  commodity,
  subjectArea: subject,
  contentType,
};

const toText = (values: readonly string[]) => JSON.stringify(values.filter(Boolean).sort());

/**
 * The reverse: the values that an alert has chosen in the facets. If it has all values of a facet,
 * nothing counts as chosen.
 */
export function validateFacetFilters(
  alert: Alert | undefined,
  facets: readonly Facet[],
): FacetFilters {
  const chosen: Record<string, readonly string[]> = {};
  for (const { Key, Values, KeyValues = [] } of getCriteria(alert)) {
    const name = getOwn(facetNames, Key);
    if (!name) continue;
    const values = Values?.length ? Values : KeyValues.map((entry) => entry.Key);
    const narrow = name === contentType ? withoutIgnored : (all: readonly string[]) => all;
    const isAll = toText(narrow(values)) === toText(narrow(getOffered(facets, name)));
    if (values.length > 0 && !isAll) chosen[name] = values;

    const noteTypes = KeyValues.find((entry) => entry.Key === SUBSCRIBER_NOTES)?.Values;
    if (noteTypes?.length) chosen[type] = noteTypes;
  }
  return chosen;
}
