import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';

import { configService } from '@/config/configService';
import { useThemeName } from '@/hooks/useThemeName';
import { Observable } from '@/hub/Observable';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';
import { getFreshAccessToken } from '@/services/http/apiClient';
import { originAppHeader } from '@/services/http/requestInterceptors';
import { getConversation } from '@/store/menu/selectors';
import { getToken } from '@/store/user/selectors';

import { getChatPageTexts } from './chatPageTexts';
import type { AdditionalFeedback, ChatPageFunctions } from './chatPageTypes';
import { FEEDBACK_TOPIC } from './feedbackTopic';

/** Starts the chat page and keeps it up to date. The page itself talks to the service. */
export function useChatPage(sector: string) {
  const page = useRef<LocalPageHandle<ChatPageFunctions>>(null);
  const theme = useThemeName();
  const storedToken = useSelector(getToken)?.access_token ?? '';
  const conversation = useSelector(getConversation);
  const BASE_URL = `${configService.getEnv().analyticsApiUrl}/api`;

  const init = (accessToken = storedToken) =>
    page.current?.call('init', {
      accessToken,
      keySector: sector,
      mobileHeaders: originAppHeader['X-Origin-App'],
      CONVERSATION_BASE_URL: `${BASE_URL}/conversation`,
      CHAT_BASE_URL: `${BASE_URL}/chat`,
      DRAVIK_URL: `${BASE_URL}/v1/chatbot_responses/`,
      BASE_URL,
      theme,
      texts: getChatPageTexts(sector),
      conversation,
    });

  const initAgain = useEffectEvent(() => init());
  useEffect(() => initAgain(), [storedToken, theme]);

  useEffect(() => {
    const listener = (feedback: AdditionalFeedback) =>
      page.current?.call('sendAdditionalFeedback', feedback);
    Observable.subscribe(FEEDBACK_TOPIC, listener);
    return () => Observable.unsubscribe(FEEDBACK_TOPIC, listener);
  }, []);

  return {
    page,
    needs: { connect: [BASE_URL] },
    init: () => init(),
    // The page cannot renew a token, and a chat may stay open for longer than a token is valid.
    renewToken: async () => init(await getFreshAccessToken().catch(() => undefined)),
    sendMessage: (question: string) => page.current?.call('sendMessage', question),
  };
}
