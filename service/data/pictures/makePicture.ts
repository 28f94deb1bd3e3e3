import type { Market } from '../markets/market';
import { markets } from '../markets/markets';
import type { Article } from '../news/article';
import { harbours } from '../news/compose';
import { createRandom, type Random } from '../random';
import {
  drawCalendar,
  drawCapacity,
  drawPriceHistory,
  drawRoutes,
  drawShares,
  drawStockLevels,
  type ChartSubject,
} from './charts';
import { drawScene, isScene } from './scenes';
import { drawWeatherMap } from './weatherMap';

/** The countries about which the desk writes. */
const listRegions = ({ news }: Market) => [
  ...new Set(news.flatMap(({ geographies }) => geographies).filter((name) => name !== 'Global')),
];

const listSites = ({ words }: Market) =>
  words.plant ??
  words.site ??
  words.mine ??
  words.port ??
  words.terminal ??
  words.reactor ??
  harbours;

const pickRegions = ({ market, random }: ChartSubject, count: number, without?: string) =>
  random.sample(
    listRegions(market).filter((name) => name !== without),
    count,
  );

const weatherMaps = new Map<string, Buffer>();

/** Weather maps are slow, as they are drawn point by point, so each is kept. */
function getWeatherMap(id: string) {
  const map = weatherMaps.get(id) ?? drawWeatherMap(createRandom(id));
  weatherMaps.set(id, map);
  return map;
}

function drawInfographic({ item, market, picture, time }: Article, random: Random) {
  const subject = { title: item.Headline, subtitle: item.LeadText, market, random, time };
  const [region = 'Asia Pacific'] = item.Geography.filter((name) => name !== 'Global');
  switch (picture) {
    case 'Trade Routes':
      return drawRoutes(subject, pickRegions(subject, 5, region), region);
    case 'Market Shares':
      return drawShares(
        subject,
        pickRegions(subject, /seven/i.test(item.Headline) ? 7 : 5, region),
      );
    case 'Weather Maps':
      return getWeatherMap(item.Id);
    case 'Stock Levels':
      return drawStockLevels(subject);
    case 'Outage Calendar':
      return drawCalendar(subject, random.sample([...listSites(market)], 6));
    case 'Capacity Plans':
      return drawCapacity(subject, pickRegions(subject, 4));
    default: {
      const named = market.benchmarks.filter(({ name }) => item.Headline.includes(name));
      return drawPriceHistory(subject, named.length > 0 ? named : market.benchmarks.slice(0, 1));
    }
  }
}

/** SVG as text, anything else as a PNG file. */
type PictureFile = string | Buffer;

/** The picture of an infographic, drawn from what its headline says. */
export const makeInfographic = (article: Article): PictureFile =>
  drawInfographic(article, createRandom(`${article.item.Id}${article.edition ?? ''}`));

/**
 * A picture by its id, such as "tanker-pga-4fa1b". Every id of this form has a picture, so that
 * none need be kept.
 */
export function makePicture(id: string, time: number): PictureFile | undefined {
  const [, kind = '', code = ''] = /^([a-z]+)-([a-z]{3})-[\da-f]+$/.exec(id) ?? [];
  const market = markets.find(({ serviceLine }) => serviceLine.toLowerCase() === code);
  if (!market) return undefined;
  const random = createRandom(id);
  if (isScene(kind)) return drawScene(kind, random);
  if (kind === 'weather') return getWeatherMap(id);
  if (kind !== 'chart') return undefined;

  const benchmark = random.pick(market.benchmarks);
  const subject = { market, random, time, subtitle: benchmark.unit };
  return random.chance(0.3)
    ? drawStockLevels({ ...subject, title: `${market.sector}: stocks`, subtitle: 'Index' })
    : drawPriceHistory({ ...subject, title: benchmark.name }, [benchmark]);
}
