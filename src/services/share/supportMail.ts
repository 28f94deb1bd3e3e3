import { configService } from '@/config/configService';
import { t } from '@/i18n/t';
import { composeMail } from '@/platform/otherApps/mailComposer';
import { showNoMailNotice } from '@/utils/contactEmail';

async function writeToSupport(mail: { subject?: string; body: string }): Promise<void> {
  try {
    await composeMail({ to: configService.getSupportItems().email, ...mail });
  } catch {
    showNoMailNotice();
  }
}

/** Asks support for a symbol that the user's subscription does not include. */
export const handleContactGiftedSymbolSubscription = (symbol: string): Promise<void> =>
  writeToSupport({
    subject: t('giftedSymbol.contactSubject', { symbol }),
    body: t('giftedSymbol.contactBody', { symbol }),
  });

type ServiceFailure = { response?: { data?: { CorrelationId?: string } } } | null | undefined;

/** Reports a failed request by the id under which the service has logged it. */
export function shareSupportError(error?: unknown): Promise<void> {
  const correlationId = (error as ServiceFailure)?.response?.data?.CorrelationId;
  return writeToSupport({
    body: correlationId ? t('support.shareErrorMessageTemplate', { correlationId }) : '',
  });
}
