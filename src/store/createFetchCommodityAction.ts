import { configService } from '@/config/configService';
import { lazy, list, record, required, type Shape, text } from '@/utils/shape';

import { createApiAction } from './createApiAction';

export type Commodity = { Name: string; Children: Commodity[] };

const commodity: Shape<Commodity> = record<Commodity>({
  Name: required(text),
  Children: list(lazy(() => commodity)),
});
export const commoditiesShape = list(commodity);

/** Loads the tree of news commodities for the slice whose prefix is given. */
export const createFetchCommodityAction = (prefix: string) =>
  createApiAction(`${prefix}/commodity/fetch`, commoditiesShape, () => ({
    request: { url: `${configService.getEnv().Tavrin}/news/v1/newsAndInsights/commodities` },
  }));
