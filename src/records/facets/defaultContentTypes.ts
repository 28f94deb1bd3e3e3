import { ContentType } from '@/constants/contentEnums';

const { AltView, Analytics, Blog, Flash, Insights, News, PodCast, Promo } = ContentType;
const { Tenders, TopInsights, TopNews, Video } = ContentType;

type Types = readonly string[];

/** What a news search asks for until its content types are known. */
export const initNewsContentType: Types = [
  TopNews,
  News,
  Analytics,
  AltView,
  Promo,
  Flash,
  Tenders,
  Blog,
  Video,
  PodCast,
];

const besideNews = [Promo, Flash, Analytics, AltView, Tenders, Blog, Video, PodCast];

/** Ticked in the filter sheet of a new news search, in this order. */
export const seachContentTypes: Types = [TopNews, News, ...besideNews];
export const seachContentTypesChina: Types = [TopInsights, Insights, ...besideNews];

/** Added to both sides when a search of a user in China is compared with a saved one. */
export const DEFFAULT_CHINA_NEWS_CONTENT_TYPE: Types = [TopNews, News, Promo];

export const topicContentType: Types = [TopNews, News, Flash];
export const topicContentTypeChina: Types = [TopInsights, Insights, Flash];
