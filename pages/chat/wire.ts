import type {
  ChatChartData,
  ChatSource,
  FeedbackType,
} from '../../src/features/chat/chatPageTypes';

/** The answer to POST conversation with `{ keySector }`. */
export type Conversation = { id: string; examples: string[] };

export type ChatRequest = { conversationId: string; question: string };

/** The answer to POST chat: one of these a line, as JSON, with "end" as the last. */
export type AnswerPart =
  | { type: 'text'; text: string }
  | { type: 'source'; source: ChatSource }
  | { type: 'chart'; chartData: ChatChartData }
  | { type: 'methodology'; link: string }
  | { type: 'contact'; email: string }
  | { type: 'end'; responseId: string };

/** Posted to the address of responses followed by the answer's id; a later one replaces it. */
export type Feedback = { rating: FeedbackType; feedbackText?: string; tags?: string[] };
