import { configService } from '@/config/configService';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { openShareSheet, type ShareRequest } from '@/platform/otherApps/shareSheet';

import { getPageLink, type SharedPage } from './pageLinks';
import { getArticleLink, getPriceLink, type SharedArticle } from './webLinks';

type SharedLink = {
  /** The title in the text. */
  title: string;
  /** The title in the subject and on the sheet; the same unless given. */
  subject?: string;
  url: string | readonly string[];
};

const showNotice = (message: string) =>
  NavigationService.getNotificationManager()?.show({ message });

/** Shares the links. Where no sheet can come up, it shows that they are on the clipboard now. */
export async function shareLinks(
  links: readonly string[],
  request: ShareRequest,
  failure: TextKey = 'share.error.unableToShare',
): Promise<void> {
  try {
    const outcome = await openShareSheet(request);
    if (outcome === 'copied') showNotice(links.join('\n'));
  } catch {
    showNotice(t(failure));
  }
}

function shareLink({ title, subject = title, url }: SharedLink): Promise<void> {
  const links = [url].flat();
  const { email } = configService.getSupportItems();
  return shareLinks(links, {
    title: subject,
    subject: `${t('share.appName')}: ${subject}`,
    message: [t('share.message'), title, ...links, t('share.info', { email })].join('\n\n'),
  });
}

export const shareReport = ({ name, url }: { name: string; url: SharedLink['url'] }) =>
  shareLink({ title: name, url });

export const shareArticle = (article: SharedArticle) =>
  shareLink({ title: article.Headline, url: getArticleLink(article) });

export const sharePrice = ({ id, description }: { id: string; description: string }) =>
  shareLink({ title: description, url: getPriceLink(id) });

export const sharePage = ({ title, item }: { title: string; item: SharedPage }) =>
  shareLink({ title, url: getPageLink(item) });

type ClientEvent = { Title: string; Link: string; Summary: string };

export const shareEvent = ({ Title, Link, Summary }: ClientEvent) =>
  shareLink({ title: Title, subject: Summary, url: Link });
