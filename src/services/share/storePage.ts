import { configService } from '@/config/configService';
import { t } from '@/i18n/t';
import { exitApp } from '@/platform/device/appLife';
import { openLink } from '@/platform/otherApps/links';

import { shareLinks } from './shareLink';

export function shareApp(): Promise<void> {
  const url = configService.getAppMarketUrl();
  return shareLinks([url], { title: t('share.appName'), url }, 'share.error.unableToShareApp');
}

/** Returns whether the page could be opened. */
export async function openApplicationStorePage({ closeApp = false } = {}): Promise<boolean> {
  try {
    await openLink(configService.getAppMarketUrl());
    if (closeApp) exitApp();
    return true;
  } catch {
    return false;
  }
}
