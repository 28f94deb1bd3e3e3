import type { PlotPoint } from '@/features/charts/chartPageTypes';

import type { ChatPageTexts } from './chatPageTexts';

export type VaveZEPageInit = {
  accessToken: string;
  keySector: string;
  /** The value of the header that names the app. */
  mobileHeaders: string;
  CONVERSATION_BASE_URL: string;
  CHAT_BASE_URL: string;
  /** The address for feedback on an answer; the answer's id is added. */
  DRAVIK_URL: string;
  BASE_URL: string;
  theme: 'dark' | 'light';
  texts: ChatPageTexts;
  /** What an earlier page has sent as its conversation. */
  conversation?: unknown;
};

export type FeedbackType = 'positive' | 'negative';

export type AdditionalFeedback = { feedbackText: string; tags: string[] };

/** The functions of the chat page that the app can call. */
export type ChatPageFunctions = {
  /** Called again with each new token or theme; the conversation stays. */
  init: (settings: VaveZEPageInit) => void;
  sendMessage: (question: string) => void;
  /** Feedback on the answer for which the page has last asked. */
  sendAdditionalFeedback: (feedback: AdditionalFeedback) => void;
};

export type ChatSource = { title: string; Id: string };

/** The description begins with the price's symbol and " - ". */
export type ChatChartData = { mediumDescription: string; data: PlotPoint[] };

/** The messages of the chat page. A number alone is its height. */
export type VaveZEPageMessage =
  | number
  | { type: 'sourceReportDetails'; data: ChatSource }
  | { type: 'vaveZEEmail'; data: { email: string } }
  | { type: 'lightChart'; data: { chartData: ChatChartData; heightContainer?: number } }
  | { type: 'vaveZEMethodology'; data: { methodologyLink: string } }
  | { type: 'vaveZEFeedbackAdditional'; data: { type: FeedbackType } }
  | { type: 'vaveZEShowFeedbackMessageSent' }
  /** The page is about to call the service, and waits for `init`. */
  | { type: 'tokenNeeded' }
  /** Sent after each question and each answer, for a page that goes on with them. */
  | { type: 'conversation'; data: unknown }
  | { type: 'setHeight'; data: { heightContainer: number } };
