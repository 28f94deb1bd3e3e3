import { AppConstants } from '@/constants/appConstants';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { formatVaveZEReportName } from '@/records/documents/fileNames';
import { analytics } from '@/services/analytics/analytics';
import { handleContactEmail } from '@/utils/contactEmail';

import type { ChatSource, VaveZEPageMessage } from './chatPageTypes';

const THANKS_DELAY = 100;

const thankForFeedback = () =>
  NavigationService.getNotificationManager()?.show({ message: t('chat.feedback.messageSent') });

function openSource({ title, Id }: ChatSource) {
  void analytics.logEvent(AppConstants.EVENT_ASK_AI_SOURCE, {
    ai_question_type: 'NA',
    ai_question: 'NA',
    source: title,
    source_type: 'report',
  });
  NavigationService.getMultiOverlayManager()?.show({
    id: Overlays.DocumentViewer,
    params: {
      id: Id,
      title,
      fileName: formatVaveZEReportName({ title, Id }),
      mimeType: 'pdf',
      isFromVaveZE: true,
      showSheetHeader: false,
    },
  });
}

/**
 * Handles the page's requests to the app. Sheets are opened on the second host, so that the chat
 * stays open.
 */
export function actOnPageMessage(message: Exclude<VaveZEPageMessage, number>) {
  const host = NavigationService.getMultiOverlayManager();
  switch (message.type) {
    case 'sourceReportDetails':
      openSource(message.data);
      break;
    case 'vaveZEEmail':
      void handleContactEmail('mailto', message.data.email);
      break;
    case 'vaveZEMethodology': {
      const url = message.data.methodologyLink;
      if (url) host?.show({ id: Overlays.ChatMethodologySheet, params: { url } });
      break;
    }
    case 'vaveZEFeedbackAdditional':
      host?.show({ id: Overlays.ChatFeedback, params: { type: message.data.type } });
      break;
    case 'vaveZEShowFeedbackMessageSent':
      setTimeout(thankForFeedback, THANKS_DELAY);
      break;
  }
}
