import { configService } from '@/config/configService';
import { ContentType } from '@/constants/contentEnums';

/** A page of the web app, by what stands after the "#". */
export const getWebLink = (route: string): string =>
  `${configService.getEnv().Platform}/web/index.html#${route}`;

type ReportFile = {
  url?: string | readonly string[];
  id?: string | readonly string[];
  keyFileFormat?: string | number;
  keyFileVersion?: string | number;
};

/** The link, or links, of a report; an empty text when nothing names one. */
export function createReportUrl({
  url,
  id,
  keyFileFormat,
  keyFileVersion,
}: ReportFile): string | readonly string[] {
  if (url) return url;
  const getPreviewLink = (document: string) => getWebLink(`tavrin/previewDocument?id=${document}`);
  if (typeof id === 'object') return id.map(getPreviewLink);
  if (id) return getPreviewLink(id);
  return keyFileFormat && keyFileVersion
    ? getWebLink(`news/file?keyfileversion=${keyFileVersion}&KeyFileFormat=${keyFileFormat}`)
    : '';
}

export type SharedArticle = {
  Id: string;
  Headline: string;
  ContentType?: string;
  /** Articles from before the present web app have pages of their own. */
  isOldArticle?: boolean;
};

export function getArticleLink({ Id, ContentType: type, isOldArticle }: SharedArticle): string {
  if (isOldArticle) return getWebLink(`tavrinlng/news/article?id=${Id}&keyproductlinktype=20`);
  if (type === ContentType.Infographic) {
    return getWebLink(`tavrin/insightsInfographics?query=%20&id=${Id}`);
  }
  return getWebLink(`tavrin/newsArticle?articleID=${Id}`);
}

export const getPriceLink = (symbol: string): string =>
  getWebLink(`tavrin/priceprofile?symbol=${symbol}`);
