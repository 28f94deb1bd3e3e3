import type { AdditionalFeedback } from './chatPageTypes';

/** Carries what the feedback sheet has collected to the chat under it. */
export const FEEDBACK_TOPIC = 'VaveZEWebView';

declare module '@/hub/topics' {
  interface TopicPayloads {
    [FEEDBACK_TOPIC]: AdditionalFeedback;
  }
}
