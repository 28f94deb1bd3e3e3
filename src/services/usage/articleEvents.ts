import { AppConstants } from '@/constants/appConstants';
import { isEmail } from '@/utils/validateEmail';

import { getWidgetPlace, joinOrNA, NA, orNA, sendEvent, type Texts } from './eventParts';

/** A name, or a name with its e-mail address. In a plain list, an address can follow its name. */
type Author = string | readonly [name: string, email?: string];

/** An article in either spelling of the service: whole articles and list items differ. */
export type TrackedArticle = {
  Id?: string;
  id?: string;
  Headline?: string;
  headline?: string;
  Author?: string | readonly Author[] | null;
  author?: string | readonly Author[] | null;
  Commodity?: Texts;
  Commodities?: Texts;
  commodities?: Texts;
  ContentType?: Texts;
  contentType?: Texts;
  ContentGroup?: Texts;
  contentGroup?: Texts;
  Sector?: Texts;
  sector?: Texts;
  UpdatedDate?: string | null;
  updateDate?: string | null;
};

export type ArticleContext = { widget_type?: string; location?: string; location_name?: string };

const getAuthorNames = (author: TrackedArticle['Author']) =>
  (typeof author === 'string' ? [author] : author)
    ?.map((entry) => (typeof entry === 'string' ? entry : entry[0]))
    .filter((name) => !isEmail(name))
    .join(', ');

/** Somebody has viewed, downloaded or, with any other interaction, shared an article. */
export function trackArticleAnalyticsUsage(
  interactionType: string,
  article: TrackedArticle,
  context: ArticleContext,
) {
  const isRead = interactionType === 'view' || interactionType === 'download';
  const event = isRead ? AppConstants.EVENT_ARTICLE : AppConstants.EVENT_ARTICLE_SHARE;

  return sendEvent(event, () => ({
    interaction_type: interactionType,
    widget_type: context.widget_type,
    location: context.location,
    location_name: context.location_name,
    article_id: article.Id ?? article.id,
    title: article.Headline ?? article.headline,
    author: orNA(getAuthorNames(article.Author ?? article.author)),
    editor: NA,
    commodity: joinOrNA(article.Commodity ?? article.Commodities ?? article.commodities, ','),
    content_type: orNA(article.ContentType ?? article.contentType),
    content_group: orNA(article.ContentGroup ?? article.contentGroup),
    sector: orNA(article.Sector ?? article.sector),
    published_date: orNA(article.UpdatedDate ?? article.updateDate),
  }));
}

/** An article has been opened from a widget of the workspace. */
export const trackWidgetArticleUsage = (
  article: TrackedArticle & { Name?: string; Body?: string },
  widgetMainTitle: string,
) =>
  sendEvent(AppConstants.EVENT_ARTICLE, () => ({
    interaction_type: 'widget_click',
    ...getWidgetPlace(widgetMainTitle),
    title: article.Headline || article.Name,
    author: orNA(getAuthorNames(article.Author)),
    editor: NA,
    featuring: NA,
    topic: NA,
    length: article.Body?.length,
    commodity: joinOrNA(article.Commodity, ','),
    content_type: orNA(article.ContentType),
    content_group: orNA(article.ContentGroup),
    published_date: orNA(article.UpdatedDate),
  }));

export const trackInfographicsAnalyticsUsage = (
  interactionType: 'view' | 'download' | 'share',
  info: { infographics_id?: string; title?: string; published_date?: string },
) =>
  sendEvent(AppConstants.INFOGRAPHICS, () => ({
    event: AppConstants.INFOGRAPHICS,
    interaction_type: interactionType,
    infographics_id: info.infographics_id,
    title: info.title,
    published_date: info.published_date,
  }));

/** A card of the analytics pages: a webinar, a conference. */
type ClientEvent = {
  Title?: string;
  Type?: string;
  Location?: string;
  Commodity: readonly string[];
  Region: readonly string[];
  EventStartDate?: string;
};

export const trackUpcomingEventsAnalyticsUsage = (event: string, item: ClientEvent) =>
  sendEvent(event, () => ({
    event,
    location: 'Tavrin: Analytics',
    location_name: 'upcoming events & webinars',
    title: orNA(item.Title),
    commodity: item.Commodity.join(', '),
    content_type: orNA(item.Type),
    content_group: orNA(item.Type),
    country: orNA(item.Location),
    region: orNA(item.Region.join('')),
    event_start_date: orNA(item.EventStartDate),
  }));
