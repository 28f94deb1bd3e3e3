import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

import type { AnswerPart, ChatRequest, Conversation, Feedback } from '../../pages/chat/wire';
import { basePrefixes } from '../bases';
import { type ChatSector, chatSectors } from '../data/chat/chatSectors';
import { composeAnswer, listExamples } from '../data/chat/composeAnswer';
import { makeDocument } from '../data/files/makeDocument';
import { mimeTypes } from '../data/files/mimeTypes';
import type { Market } from '../data/markets/market';
import { markets } from '../data/markets/markets';
import type { Library } from '../library';
import { Refusal, type Service } from '../service';
import { findDocument } from './media';
import { getPageAddress } from './platform';

/** Milliseconds between two parts of an answer. */
const PACE = 30;

const getMarkets = (chat: ChatSector) =>
  markets.filter(({ sector }) => chat.markets.includes(sector));

function toDisclaimer(chat: ChatSector) {
  const content = getMarkets(chat).flatMap(({ goods, benchmarks }) => [
    `News, commentary and reports on ${goods}`,
    `Prices such as ${benchmarks[0].name}, with their history`,
  ]);
  return { id: chat.contentType, configKey: { name: chat.contentType }, payload: { content } };
}

/** Articles quoted in an answer open as documents, like reports. */
function findSource(id: string, library: Library) {
  const article = library.newsroom.find(id);
  if (!article) return findDocument(id, library);
  const { item, market, time, write } = article;
  return {
    title: item.Headline,
    subtitle: item.UpdatedDate.slice(0, 10),
    body: write().Body,
    market,
    time,
  };
}

async function* writeLines(parts: AnswerPart[]) {
  for (const part of parts) {
    const pieces =
      part.type === 'text'
        ? (part.text.match(/(\S+\s*){1,4}/g) ?? []).map((text) => ({ ...part, text }))
        : [part];
    for (const piece of pieces) {
      yield `${JSON.stringify(piece)}\n`;
      await pause(PACE);
    }
  }
}

/** A chat that answers from the service's own articles, reports and prices. */
export function registerChat(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.analyticsApiUrl}/api`;
  const conversations = service.memory.keep(
    () => new Map<string, { uid: number; markets: Market[] }>(),
  );
  const responses = service.memory.keep(
    () => new Map<string, { uid: number; feedback?: Feedback }>(),
  );

  server.get(
    `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/vaveZeDisclaimers`,
    async () => ({
      results: chatSectors.map(toDisclaimer),
    }),
  );

  server.post<{ Body?: { keySector?: string } }>(
    `${path}/conversation`,
    async (request): Promise<Conversation> => {
      const chat = chatSectors.find(
        ({ keySector }) => keySector && keySector === request.body?.keySector,
      );
      if (!chat) throw new Refusal(400, 'There is no chat for this sector');
      const id = randomUUID();
      conversations.current.set(id, {
        uid: service.userOf(request).uid,
        markets: getMarkets(chat),
      });
      return { id, examples: listExamples(getMarkets(chat)) };
    },
  );

  server.post<{ Body?: Partial<ChatRequest> }>(`${path}/chat`, async (request, reply) => {
    const { uid } = service.userOf(request);
    const { conversationId = '', question = '' } = request.body ?? {};
    const conversation = conversations.current.get(conversationId);
    if (conversation?.uid !== uid) throw new Refusal(404, 'There is no such conversation');

    const methodology = getPageAddress(request, 'methodology');
    const parts = composeAnswer(service.library, conversation.markets, question, methodology);
    const responseId = randomUUID();
    responses.current.set(responseId, { uid });
    return reply
      .type('application/x-ndjson')
      .send(Readable.from(writeLines([...parts, { type: 'end', responseId }])));
  });

  server.get<{ Params: { id: string } }>(
    `${path}/documents/:id/blob`,
    async ({ params: { id } }, reply) => {
      const source = findSource(id, service.library);
      if (!source) throw new Refusal(404, `There is no document ${id}`);
      return reply
        .type(mimeTypes.pdf)
        .send(makeDocument('pdf', { id, ...source }, service.library.archive));
    },
  );

  server.post<{ Params: { id: string }; Body: Feedback }>(
    `${path}/v1/chatbot_responses/:id`,
    async (request, reply) => {
      const response = responses.current.get(request.params.id);
      if (response?.uid !== service.userOf(request).uid)
        throw new Refusal(404, 'There is no such answer');
      response.feedback = request.body;
      return reply.status(204).send();
    },
  );
}
