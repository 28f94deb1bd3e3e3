import { randomUUID } from 'node:crypto';
import { setMaxListeners } from 'node:events';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { findBase, pathOf, type Base } from './bases';
import { Refusal, type Service } from './service';
import { type Spoil, spoil } from './spoil';

export type RecordedRequest = {
  at: string;
  method: string;
  base: Base;
  /** Without the prefix of the base and without the query. */
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  body: unknown;
  /** Null until the request is answered; stays null if the connection was cut. */
  status: number | null;
  /** Whether it has been answered, or its connection was cut. A socket is answered as it opens. */
  isOver: boolean;
};

/**
 * An answer that replaces the usual one; with neither `status` nor `body`, the answer is only
 * delayed.
 */
export type AnswerRule = {
  method?: string;
  /** A regular expression for the path with its query. */
  path: string;
  /**
   * A regular expression for the body, as JSON, because searches of all kinds have the same path.
   */
  asks?: string;
  times?: number;
  delay?: number;
  /** Handles the request only once `letGo` is called, or the service is reset. */
  isHeld?: boolean;
  /**
   * Cuts the connection: with true before the request is handled, with 'answer' afterwards, so that
   * the answer is lost.
   */
  drop?: boolean | 'answer';
  /**
   * Lets `drop` cut without a word, after which a browser sends the request once more by itself if
   * it has used the connection before.
   */
  isPlain?: boolean;
  /** Never handles nor answers the request. */
  isSilent?: boolean;
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
  /** Sends the usual answer with a quarter of its members null or left out. */
  spoil?: Spoil;
};

type ActiveRule = {
  rule: AnswerRule;
  pattern: RegExp;
  bodyPattern: RegExp;
  left: number;
};

/** The same request is spoiled in the same places on every day. */
const getSeed = ({ url, body }: FastifyRequest) =>
  `${url} ${JSON.stringify(body)}`.replace(/\d/g, '');

/** A word before the end keeps a browser from repeating the request. */
const cut = ({ raw }: FastifyRequest, isPlain = false) =>
  isPlain ? raw.socket.destroy() : raw.socket.end('The connection is cut', () => raw.destroy());

function createGate() {
  let open = () => {};
  const isOpen = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { isOpen, open };
}

/** Records every request to the service, and answers those for which there is a rule. */
export function createRequestLog(server: FastifyInstance, { memory, isOutdated }: Service) {
  const requests = memory.keep<RecordedRequest[]>(() => []);
  const rules = memory.keep<ActiveRule[]>(() => []);
  const records = new WeakMap<FastifyRequest, RecordedRequest>();
  const spoiled = new WeakMap<FastifyRequest, Spoil>();
  const unanswered = new WeakMap<FastifyRequest, AnswerRule>();
  const closing = new AbortController();
  // Every delayed request adds a listener, so there may be many.
  setMaxListeners(0, closing.signal);
  let gate = createGate();

  const takeRule = (method: string, target: string, body: unknown) => {
    const found = rules.current.find(
      ({ rule, pattern, bodyPattern, left }) =>
        left > 0 &&
        (!rule.method || rule.method.toUpperCase() === method) &&
        pattern.test(target) &&
        bodyPattern.test(JSON.stringify(body)),
    );
    if (found) found.left -= 1;
    return found?.rule;
  };

  server.addHook('preClose', async () => {
    closing.abort();
    gate.open();
  });

  server.addHook('onRequest', async (request, reply) => {
    const found = findBase(pathOf(request.url));
    if (!found || request.method === 'OPTIONS') return;
    // It would take the answer that is meant for a later one.
    if (isOutdated(request)) throw new Refusal(401, 'The access token is older than the reset');
    const record: RecordedRequest = {
      at: new Date().toISOString(),
      method: request.method,
      base: found.base,
      path: found.rest,
      query: request.query,
      headers: request.headers,
      body: null,
      status: null,
      isOver: request.headers.upgrade !== undefined,
    };
    reply.raw.once('close', () => {
      record.isOver = true;
    });
    requests.current.push(record);
    records.set(request, record);
  });

  server.addHook('preHandler', async (request, reply) => {
    const record = records.get(request);
    if (!record) return;
    record.body = request.body ?? null;

    const search = request.url.slice(pathOf(request.url).length);
    const rule = takeRule(record.method, record.path + search, record.body);
    if (!rule) return;
    if (rule.spoil) spoiled.set(request, rule.spoil);
    if (rule.delay) {
      // The wait ends early when the server closes, as nobody waits for the answer then.
      await wait(rule.delay, undefined, { signal: closing.signal }).catch(() => undefined);
    }
    if (rule.isHeld) await gate.isOpen;
    if (rule.isSilent) {
      reply.hijack();
      return;
    }
    if (rule.drop === 'answer') unanswered.set(request, rule);
    else if (rule.drop) {
      reply.hijack();
      cut(request, rule.isPlain);
      return;
    }
    if (rule.status === undefined && rule.body === undefined) return;
    const status = rule.status ?? 200;
    const usual = status >= 400 ? { CorrelationId: randomUUID() } : undefined;
    await reply
      .status(status)
      .headers(rule.headers ?? {})
      .send(rule.body ?? usual);
  });

  server.addHook('preSerialization', async (request, reply, answer) => {
    const how = spoiled.get(request);
    return how && reply.statusCode < 400 ? spoil(answer, how, getSeed(request)) : answer;
  });

  server.addHook('onSend', (request, _reply, answer, done) => {
    // Not calling `done` holds the answer back.
    const rule = unanswered.get(request);
    if (rule) cut(request, rule.isPlain);
    else done(null, answer);
  });

  server.addHook('onResponse', async (request, reply) => {
    const record = records.get(request);
    if (record) record.status = reply.statusCode;
  });

  return {
    requests,
    /** Until there are new rules, it also holds no further ones: they may only just arrive. */
    letGo: () => gate.open(),
    setRules(given: AnswerRule[]) {
      // What is held already stays so.
      const { open } = gate;
      gate = createGate();
      void gate.isOpen.then(open);
      rules.current = given.map((rule) => {
        if (!rule.path) throw new Refusal(400, 'A rule needs a path');
        try {
          const [pattern, bodyPattern] = [new RegExp(rule.path), new RegExp(rule.asks ?? '')];
          return { rule, pattern, bodyPattern, left: rule.times ?? Infinity };
        } catch {
          throw new Refusal(400, `"${rule.path}" or "${rule.asks}" is no regular expression`);
        }
      });
    },
  };
}

export type RequestLog = ReturnType<typeof createRequestLog>;
