import { PageContentType } from '@/constants/contentEnums';

/** Search pages of the web platform that the app shows with a screen of its own. */
export const SEARCH_TEMPLATES = [
  { urlPattern: '#tavrin/heards', params: { contentType: PageContentType.Heards } },
  { urlPattern: '#tavrin/tenders', params: { contentType: PageContentType.Tenders } },
  { urlPattern: '#tavrin/bot', params: { contentType: PageContentType.Botes } },
  {
    urlPattern: '#tavrin/subscriberNotes',
    params: { contentType: PageContentType.SubscriberNotes },
  },
] as const;
