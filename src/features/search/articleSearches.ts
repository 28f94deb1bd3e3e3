import { ContentType } from '@/constants/contentEnums';
import { facetFilterNames, getBriefingTypes, getChoice } from '@/records/facets/newsFacets';
import type { UserFlags } from '@/store/user/userFlags';

import { KeyType } from './keyTypes';
import {
  defaultTransformFiltersFunc,
  type FacetOptions,
  getCorrectSearchSubscriberNotesString,
  type SearchOptions,
  toTypesClause,
} from './newsWorkers';

export const articleKeys = [
  KeyType.News,
  KeyType.Commentary,
  KeyType.Rationale,
  KeyType.SubscriberNotes,
  KeyType.Infographics,
  KeyType.Spotlights,
  KeyType.Briefings,
  KeyType.ClientEvents,
] as const;
export type ArticleKey = (typeof articleKeys)[number];

const { AltView, Blog, Flash, MarketCommentary, News, PodCast, Promo, Spotlight, TopNews } =
  ContentType;

export const SUBSCRIBER_NOTES_POSTFIX = ` AND contentGroup: "${ContentType.SubscriptionNotice}"`;

const ofTypes = (...types: string[]) => ` AND ${toTypesClause(types)}`;

/** The content for which the facets of the news are counted after a change of the period. */
export const NEWS_PERIOD_POSTFIX = ofTypes(TopNews, News, MarketCommentary, Spotlight);

const facets = ['commodity', 'geography', 'sector'];
const withTopics = { facets, fetchSubject: true, subjectType: 'Subject' };

/** The search for a tab of articles. */
export function getArticleSearch(key: ArticleKey, flags: UserFlags): FacetOptions & SearchOptions {
  switch (key) {
    case KeyType.News:
      return {
        ...withTopics,
        searchTextPostfix: ofTypes(
          TopNews,
          News,
          Promo,
          Flash,
          ContentType.Tenders,
          Blog,
          ContentType.Video,
          PodCast,
          'Headline Analysis',
        ),
        fetchContentType: true,
        isWrittenContent: true,
      };
    case KeyType.Commentary:
      return {
        ...withTopics,
        searchTextPostfix: ofTypes(MarketCommentary),
        isCommentary: true,
        isWrittenContent: true,
      };
    case KeyType.Spotlights:
      return {
        ...withTopics,
        searchTextPostfix: ofTypes(AltView, 'Spot Analysis', Spotlight),
        isSpotlight: true,
      };
    case KeyType.Briefings: {
      const types = getBriefingTypes(flags);
      return {
        ...withTopics,
        searchTextPostfix: ` AND contentType IN (${types.join(',')})`,
        fetchContentType: true,
        isBriefings: true,
        transformFiltersFunc(filters, facetFilters) {
          const chosen = defaultTransformFiltersFunc(filters, facetFilters);
          const contentType = [filters, chosen].find((one) => one.contentType?.length)?.contentType;
          return { ...chosen, contentType: contentType ?? types };
        },
      };
    }
    case KeyType.Rationale:
      return { facets, searchTextPostfix: ofTypes(ContentType.Rationale), isWrittenContent: true };
    case KeyType.SubscriberNotes:
      return {
        facets: [...facets, 'contentType'],
        searchTextPostfix: SUBSCRIBER_NOTES_POSTFIX,
        transformQueryFunc: getCorrectSearchSubscriberNotesString,
        isSNType: true,
        isWrittenContent: true,
      };
    case KeyType.Infographics:
      return {
        facets: [...facets, 'richMediaImageTitle'],
        searchTextPostfix: ofTypes(ContentType.Infographic),
        transformFiltersFunc: (filters, facetFilters) => ({
          ...defaultTransformFiltersFunc(filters, facetFilters),
          richMediaImageTitle: getChoice(facetFilters, facetFilterNames.richMediaImageTitle) ?? [],
        }),
      };
    case KeyType.ClientEvents:
      return {
        ...withTopics,
        searchTextPostfix: ofTypes(ContentType.Webinar),
        isWrittenContent: true,
      };
  }
}
