import type { ComponentType, ReactNode } from 'react';

import { KeyType } from '@/features/search/keyTypes';
import type { ReportKey } from '@/features/search/types';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

import {
  SearchAnalyticsResults,
  SearchCalculatedCurvesResults,
  SearchForwardCurvesResults,
  SearchInfographicsResults,
} from '../components/results/dataResults';
import {
  type ArticleTabKey,
  SearchArticleResults,
} from '../components/results/SearchArticleResults';
import { SearchReportResults } from '../components/results/SearchReportResults';
import { UpstreamDocumentsSearchResults } from '../components/results/UpstreamDocumentsSearchResults';
import { SearchScreenBase, type UnderField } from '../components/SearchScreenBase';
import { SearchSymbols } from './SearchSymbols';

const createTab = (placeholder: TextKey, renderResults: (place: UnderField) => ReactNode) =>
  function SearchTabScreen() {
    return <SearchScreenBase renderResults={renderResults} searchPlaceholder={t(placeholder)} />;
  };

const tabOf = (placeholder: TextKey, Results: ComponentType<UnderField>) =>
  createTab(placeholder, (place) => <Results {...place} />);

const articleTab = (key: ArticleTabKey) =>
  createTab(`search.${key}.searchPlaceholder`, (place) => (
    <SearchArticleResults {...place} keyType={key} />
  ));

const reportTab = (key: ReportKey, placeholder: TextKey = 'search.reports.searchPlaceholder') =>
  createTab(placeholder, (place) => <SearchReportResults {...place} keyType={key} />);

export const tabScreens: Record<KeyType, ComponentType> = {
  symbols: SearchSymbols,
  calculatedCurves: tabOf(
    'search.calculatedCurves.searchPlaceholder',
    SearchCalculatedCurvesResults,
  ),
  forwardCurves: tabOf('search.forwardCurves.searchPlaceholder', SearchForwardCurvesResults),
  infographics: tabOf('search.infographics.searchPlaceholder', SearchInfographicsResults),
  analytics: tabOf('search.analytics.searchPlaceholder', SearchAnalyticsResults),
  news: articleTab(KeyType.News),
  spotlights: articleTab(KeyType.Spotlights),
  briefings: articleTab(KeyType.Briefings),
  clientEvents: articleTab(KeyType.ClientEvents),
  commentary: articleTab(KeyType.Commentary),
  rationale: articleTab(KeyType.Rationale),
  subscriberNotes: articleTab(KeyType.SubscriberNotes),
  marketReports: reportTab(KeyType.MarketReports),
  researchReports: reportTab(KeyType.ResearchReports),
  profiles: reportTab(KeyType.Profiles, 'search.profiles.searchPlaceholder'),
  upstreamDocuments: tabOf(
    'search.upstreamDocuments.searchPlaceholder',
    UpstreamDocumentsSearchResults,
  ),
};
