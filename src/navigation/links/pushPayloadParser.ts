import type { PushPayload } from '@/platform/push/pushEvent';

import { ArticleLinkHandler } from './ArticleLinkHandler';
import { type LinkHandler, noMatchHandler } from './LinkHandler';
import { PriceProfileLinkHandler } from './PriceProfileLinkHandler';
import { ReportLinkHandler } from './ReportLinkHandler';

const readText = (value: unknown) => (typeof value === 'string' ? value : '');

/** Finds the content of a push. */
export const pushPayloadParser = {
  parse(extras: PushPayload | null | undefined): LinkHandler {
    const symbol = readText(extras?.symbol);
    const reportId = readText(extras?.reportId);

    if (extras?.dataType === 'Pricing' && symbol) return new PriceProfileLinkHandler(symbol);
    if (extras?.dataType === 'Publication' && reportId) return new ReportLinkHandler(reportId);
    if (extras?.dataType === 'Articles' && reportId) {
      return new ArticleLinkHandler(reportId, readText(extras.importantStory));
    }
    return noMatchHandler;
  },
};
