import { configService } from '@/config/configService';

import { createApiAction } from './createApiAction';

export type Commodity = { Name: string; Children: Commodity[] };

/** Loads the tree of news commodities for the slice whose prefix is given. */
export const createFetchCommodityAction = (prefix: string) =>
  createApiAction<Commodity[]>(`${prefix}/commodity/fetch`, () => ({
    request: { url: `${configService.getEnv().Tavrin}/news/v1/newsAndInsights/commodities` },
  }));
