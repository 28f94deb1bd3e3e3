import type { ChatChartData, ChatSource, FeedbackType } from '@/features/chat/chatPageTypes';

/** The answer to POST conversation with `{ keySector }`. */
export type Conversation = { id: string; examples: string[] };

export type ChatRequest = { conversationId: string; question: string };

/** The answer to POST chat: one of these per line, as JSON, ending with "end". */
export type AnswerPart =
  | { type: 'text'; text: string }
  | { type: 'source'; source: ChatSource }
  | { type: 'chart'; chartData: ChatChartData }
  | { type: 'methodology'; link: string }
  | { type: 'contact'; email: string }
  | { type: 'end'; responseId: string };

/** A question with its answer, which is empty until it is complete. */
export type Turn = { question: string; parts: AnswerPart[]; rating?: FeedbackType };

/** What a page needs to go on with the conversation of another one. */
export type KeptConversation = { id: string; turns: Turn[] };

/** Sent by POST to the address of responses plus the answer's id. A later one replaces it. */
export type Feedback = { rating: FeedbackType; feedbackText?: string; tags?: string[] };
