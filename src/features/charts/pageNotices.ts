import { isCancel } from 'axios';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { handleContactGiftedSymbolSubscription } from '@/services/share/supportMail';

export const showMessage = (message: string) =>
  NavigationService.getNotificationManager()?.show({ message });

/** Tells of a load that failed and left everything as it was. */
export function reportFailure(error?: unknown) {
  if (!isCancel(error)) showMessage(t('common.error.communicationMessage'));
}

export const showGiftedNotice = (symbol: string) =>
  NavigationService.getNotificationManager()?.show({
    message: t('giftedSymbol.chartPlotDescription', { symbol }),
    getInlineActionStyle: () => ({ textAlign: 'right' }),
    onInlineActionPress: () => void handleContactGiftedSymbolSubscription(symbol),
  });
