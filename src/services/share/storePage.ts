import { configService } from '@/config/configService';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { exitApp } from '@/platform/device/appLife';
import { openLink } from '@/platform/otherApps/links';
import { openShareSheet } from '@/platform/otherApps/shareSheet';

export async function shareApp(): Promise<void> {
  try {
    await openShareSheet({ title: t('share.appName'), url: configService.getAppMarketUrl() });
  } catch {
    NavigationService.getNotificationManager()?.show({
      message: t('share.error.unableToShareApp'),
    });
  }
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
