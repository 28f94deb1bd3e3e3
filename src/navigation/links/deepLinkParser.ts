import { ArticleLinkHandler } from './ArticleLinkHandler';
import { BookmarkPageLinkHandler } from './BookmarkPageLinkHandler';
import { getPageName } from './getPageName';
import { InfographicsLinkHandler } from './InfographicsLinkHandler';
import { type LinkHandler, noMatchHandler } from './LinkHandler';
import { PriceProfileLinkHandler } from './PriceProfileLinkHandler';
import { ReportLinkHandler } from './ReportLinkHandler';
import { WidgetsLinkHandler } from './WidgetsLinkHandler';

const pageKeys = [
  'dashboard',
  'rptsSearch',
  'alerts',
  'advancedcharting',
  'topic',
  'keySector',
  'forwardCurvesCharting',
  'landingpage',
  'time-series',
  'analyticsResearch',
  'profiles',
  'clientEvents',
  'tavrin/query',
];

/** The addresses of these pages contain more than the page's key. */
const keysWithParameters = ['topic', 'keySector', 'time-series', 'tavrin/query'];
const pagesWithParameters = [
  'rptsSearch?keySector=',
  'rptsSearch?reportType=',
  'path=moc',
  'path=heards',
  'path=archive',
  'profiles',
  'briefings',
  'spotlights',
  'clientEvents',
];

const widgetPages = [
  'bookmarks',
  'watchlist',
  'news',
  'reports',
  'advancedcharting',
  'alerts',
  'alertfeed',
  'searchscreen',
  'workspace',
];

/** The text between "key=" and the next "&"; "" when there is none. */
function parseParameter(link: string, key: string): string {
  const mark = `${key}=`;
  const start = link.indexOf(mark);
  return start < 0 ? '' : (link.slice(start + mark.length).split('&')[0] ?? '');
}

function parsePage(link: string): LinkHandler | null {
  const name = getPageName(link);
  const key = pageKeys.find((text) => name.includes(text));
  if (!key) return null;
  const isWholeLinkNeeded =
    keysWithParameters.includes(key) || pagesWithParameters.some((text) => name.includes(text));
  return new BookmarkPageLinkHandler(isWholeLinkNeeded ? link : key);
}

function parseWidget(link: string): LinkHandler | null {
  const path = link.toLowerCase();
  const name = getPageName(path);
  const segment = name.split('/').at(-1) ?? '';
  if (path.includes('articleid') || !widgetPages.some((text) => segment.includes(text)))
    return null;
  return name.includes('bookmarks')
    ? new BookmarkPageLinkHandler(segment)
    : new WidgetsLinkHandler(segment);
}

function parse(link: string | null | undefined): LinkHandler {
  if (!link) return noMatchHandler;
  const name = getPageName(link);
  const read = (key: string) => parseParameter(link, key);

  const id = read('id');
  if (name.includes('insightsInfographics') && id) return new InfographicsLinkHandler(id);

  const articleId = read('articleID');
  if (articleId) {
    return new ArticleLinkHandler(
      articleId,
      read('importantStory'),
      read('location'),
      read('location_name'),
    );
  }
  const symbol = read('symbol');
  if (symbol && name.toLowerCase().includes('priceprofile')) {
    return new PriceProfileLinkHandler(symbol, read('location'), read('location_name'));
  }
  if (name.includes('previewDocument') && id) return new ReportLinkHandler(id);

  return parsePage(link) ?? parseWidget(link) ?? noMatchHandler;
}

/** Finds the content for a link of the web app. */
export const deepLinkParser = { parse };
