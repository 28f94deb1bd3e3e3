import type { VaveZEPageInit } from '@/features/chat/chatPageTypes';
import { toSegment } from '@/utils/toSegment';

import type { AnswerPart, ChatRequest, Conversation, Feedback } from './wire';

/** The longest time without data from the service, in milliseconds. */
const SILENCE = 60_000;

async function* readLines(response: Response, onData: () => void) {
  const reader = response.body?.getReader();
  const decoder = new TextDecoder();
  let rest = '';
  for (let read = await reader?.read(); read && !read.done; read = await reader?.read()) {
    onData();
    const lines = (rest + decoder.decode(read.value, { stream: true })).split('\n');
    rest = lines.pop() ?? '';
    yield* lines.filter(Boolean);
  }
  if (rest) yield rest;
}

/** Calls the chat service with the app's latest settings and a valid token. */
export function createChatService(
  getSettings: () => VaveZEPageInit,
  renewToken: () => Promise<void>,
) {
  let conversation: Promise<Conversation> | undefined;

  async function send(url: string, body: object, signal = AbortSignal.timeout(SILENCE)) {
    await renewToken();
    const { accessToken, mobileHeaders } = getSettings();
    const response = await fetch(url, {
      method: 'POST',
      headers: {
        Authorization: `Bearer ${accessToken}`,
        'Content-Type': 'application/json',
        'X-Origin-App': mobileHeaders,
      },
      body: JSON.stringify(body),
      signal,
    });
    if (!response.ok) throw new Error(`The chat service answered ${response.status}`);
    return response;
  }

  async function begin(): Promise<Conversation> {
    const { CONVERSATION_BASE_URL, keySector } = getSettings();
    const { id, examples } = await (await send(CONVERSATION_BASE_URL, { keySector })).json();
    if (!id) throw new Error('The conversation has no id');
    return { id, examples: Array.isArray(examples) ? examples.filter(Boolean).map(String) : [] };
  }

  /** The page's single conversation. If it could not be started, the next call tries again. */
  const getConversation = () =>
    (conversation ??= begin().catch((error) => {
      conversation = undefined;
      throw error;
    }));

  return {
    getConversation,
    /** Goes on with a conversation that another page has begun. */
    resume(id: string) {
      conversation = Promise.resolve({ id, examples: [] });
    },

    /** The parts of the answer as they arrive. Throws if the answer breaks off. */
    async *ask(question: string): AsyncGenerator<AnswerPart> {
      const request: ChatRequest = { conversationId: (await getConversation()).id, question };
      const controller = new AbortController();
      let timer: ReturnType<typeof setTimeout> | undefined;
      const watch = () => {
        clearTimeout(timer);
        timer = setTimeout(() => controller.abort(), SILENCE);
      };
      try {
        watch();
        const response = await send(getSettings().CHAT_BASE_URL, request, controller.signal);
        for await (const line of readLines(response, watch)) {
          const part: AnswerPart = JSON.parse(line);
          yield part;
          if (part.type === 'end') return;
        }
        throw new Error('The answer broke off');
      } finally {
        clearTimeout(timer);
      }
    },

    async rate(responseId: string, feedback: Feedback) {
      await send(getSettings().DRAVIK_URL + toSegment(responseId), feedback);
    },
  };
}

export type ChatService = ReturnType<typeof createChatService>;
