import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { openLink } from '@/platform/otherApps/links';

export const showNoMailNotice = () =>
  NavigationService.getNotificationManager()?.show({
    message: t('support.emailAppIsNotSupported'),
  });

/** Opens the mail program or the telephone with an address of support or of an article. */
export async function handleContactEmail(scheme: 'mailto' | 'tel', address: string): Promise<void> {
  try {
    await openLink(encodeURI(`${scheme}:${address}`));
  } catch {
    showNoMailNotice();
  }
}
