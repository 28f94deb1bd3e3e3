import type { AdditionalFeedback } from './chatPageTypes';

/** Sends the data of the feedback sheet to the chat below it. */
export const FEEDBACK_TOPIC = 'VaveZEWebView';

declare module '@/hub/topics' {
  interface TopicPayloads {
    [FEEDBACK_TOPIC]: AdditionalFeedback;
  }
}
