import { configService } from '@/config/configService';
import type { PriceColumn } from '@/records/prices/types';
import { apiClient } from '@/services/http/apiClient';
import { boolean, list, optional, orElse, readAnswer, record, required, text } from '@/utils/shape';

import type { SearchTerm, TopicGrid, TopicPageData, TopicPageRequest, TopicTab } from './types';

const column = record<PriceColumn>({
  column: required(text),
  title: orElse(text, ''),
  visible: orElse(boolean, false),
});

const grid = record<TopicGrid>({
  title: required(text),
  name: orElse(text, ''),
  columns: list(column),
  metadata: list(text),
  header: orElse(text, ''),
  footer: orElse(text, ''),
  showChart: orElse(boolean, false),
});

const topicPageShape = record<TopicPageData>({
  tabs: list(record<TopicTab>({ name: text, grids: list(grid) })),
  benchmarkSymbols: list(text),
  searchTerms: optional(list(record<SearchTerm>({ Key: required(text), Values: list(text) }))),
});

export const topicPagesApi = {
  /** Requests the definition of a page. Callers handle the failures. */
  async getTopicPage({ serviceline, commodity, menuServiceLine = '' }: TopicPageRequest) {
    const { data } = await apiClient.get(`${configService.getEnv().Tavrin}/heards/v2/topic-pages`, {
      params: { serviceline, commodity, menuServiceLine },
    });
    return readAnswer(topicPageShape, data);
  },
};
