import type { OverlayRequest } from './overlays';
import type { RouteTarget } from './routes';
import type { Topic } from './topics';

// `npm run types` runs these checks: each line fails it as soon as the types let more or less pass.
type Takes<Wanted, Given> = [Given] extends [Wanted] ? true : false;

type All<Answer extends boolean, Cases extends Answer[]> = Cases;

export type Taken = All<
  true,
  [
    Takes<RouteTarget, ['priceProfile', { id: string }]>,
    Takes<RouteTarget, ['bookmarks']>,
    Takes<RouteTarget, ['bookmarks', { screen: 'bookmarks/pages' }]>,
    Takes<OverlayRequest, { id: 'prompt-dialog'; params: { message: string } }>,
    Takes<OverlayRequest, { id: 'env-switch' }>,
    Takes<Topic, `GeoMaps_Measure_${string}`>,
  ]
>;

export type Refused = All<
  false,
  [
    Takes<RouteTarget, ['priceProfil', { id: string }]>,
    Takes<RouteTarget, ['priceProfile']>,
    Takes<RouteTarget, ['priceProfile', { description: string }]>,
    Takes<RouteTarget, ['bookmarks', { screen: 'topNews' }]>,
    Takes<OverlayRequest, { id: 'prompt-dialog' }>,
    Takes<OverlayRequest, { id: 'prompt-dialog'; params: { title: string } }>,
    Takes<Topic, `GeoMaps_Mesure_${string}`>,
  ]
>;
