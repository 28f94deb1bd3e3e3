import { configService } from '@/config/configService';
import { eventBus } from '@/hub/eventBus';
import { createReconnectingSocket } from '@/platform/network/reconnectingSocket';
import { getFreshAccessToken } from '@/services/http/apiClient';
import { onNetworkReturn } from '@/services/onNetworkReturn';
import { getSignInMark } from '@/store/signInMark';
import { readAnswer } from '@/utils/shape';

import type { SubscribeFilters } from './criteria';
import { DataType } from './dataType';
import { frameShape, type SocketMessage } from './frames';
import { wsMessagesHelper } from './wsMessagesHelper';

/** The items of all clients are published here. */
export const socketEvents = eventBus;

/** The standard ready states of a WebSocket. */
export const SocketState = { CONNECTING: 0, OPEN: 1, CLOSING: 2, CLOSED: 3 } as const;

/**
 * A phone is not always told that a connection is dead, and prices would stand still on the screen.
 * So one on which nothing has arrived for so long is replaced. But most channels are quiet by
 * nature: each silence that ends without an item makes the client wait twice as long for the next.
 */
const SHORTEST_SILENCE = 120_000;
const LONGEST_SILENCE = 600_000;

/**
 * A screen reads its list while the first subscription is on its way. On a slow line, items can come
 * between the two, which counts as an interruption.
 */
const LONGEST_START = 4000;

type SocketClientOptions = {
  dataType: DataType;
  /** Called with the state of the socket each time it has opened or closed. */
  checkLMESession?: (state: number) => void;
  /**
   * Called when the subscriptions are active again after an interruption, to load what was missed.
   */
  onMissed?: () => void;
  /** This client takes over from another, whose end counts as an interruption. */
  isContinued?: boolean;
};

type Connection = {
  /** Returns the number of requested subscriptions. */
  subscribe: () => number;
  unsubscribe: () => void;
  isMultiple: boolean;
};

/**
 * Subscribes to one kind of item over a socket of its own, again after each interruption, and
 * publishes what arrives. `connect` returns the function that disconnects; call it before you
 * connect again. The end of the sign-in disconnects for good.
 */
export function createSocketClient({
  dataType,
  checkLMESession,
  onMissed,
  isContinued = false,
}: SocketClientOptions) {
  const signIn = getSignInMark();
  const helper = wsMessagesHelper(dataType);
  const socket = createReconnectingSocket({
    url: configService.getEnv().realtime,
    // A socket lives longer than a token, so each opening needs a valid one.
    getProtocol: getFreshAccessToken,
    isDebugLogOn: configService.envParams.getBuildType() === 'private',
  });

  let currentChannelId: string | null = null;
  /** Kept for the whole life of the client, since late items of an earlier channel still count. */
  let channelIds: string[] = [];
  let multipleChannelIds: string[] = [];
  let lastError: unknown = null;
  let state: number = SocketState.CLOSED;
  let unanswered = 0;
  let wasInterrupted = isContinued;
  const lateAt = Date.now() + LONGEST_START;
  let silence: ReturnType<typeof setTimeout> | undefined;
  let patience = SHORTEST_SILENCE;
  let lastItemAt = 0;

  function awaitItem() {
    clearTimeout(silence);
    // The end of a session is told once in a long while, if at all.
    if (dataType === DataType.LMESession) return;
    silence = setTimeout(() => {
      patience = Math.min(2 * patience, LONGEST_SILENCE);
      socket.reconnect();
    }, patience);
  }

  function noteItem() {
    const now = Date.now();
    if (now - lastItemAt < SHORTEST_SILENCE) patience = SHORTEST_SILENCE;
    lastItemAt = now;
    awaitItem();
  }

  function clearConnection() {
    clearTimeout(silence);
    currentChannelId = null;
    multipleChannelIds = [];
    lastError = null;
  }

  function handleSubscribeMessage({ metadata = {} }: SocketMessage, isMultiple: boolean) {
    if (dataType === DataType.Pricing) {
      channelIds = metadata.channelIds ?? [];
    } else if (metadata.channelId && isMultiple) {
      multipleChannelIds.push(metadata.channelId);
    } else {
      currentChannelId = metadata.channelId ?? null;
      if (currentChannelId) channelIds.push(currentChannelId);
    }
  }

  /** After the last answer all items arrive live, so a load that begins now leaves no gap. */
  function noteSubscribed() {
    unanswered -= 1;
    if (unanswered > 0 || (!wasInterrupted && Date.now() < lateAt)) return;
    wasInterrupted = false;
    onMissed?.();
  }

  function parseItem(message: SocketMessage): unknown {
    if (helper.isPricingDataMessage(message)) return helper.parsePriceItemFromMessage(message);
    if (helper.isStructuredHeardDataMessage(message)) {
      return helper.parseStructuredHeardItemFromMessage(message);
    }
    if (helper.isHeardDataMessage(message)) return helper.parseHeardItemFromMessage(message);
    if (helper.isNewsDataMessage(message)) return helper.parseNewsItemFromMessage(message);
    if (helper.isLMESessionDataMessage(message)) {
      return helper.parseLMESessionItemFromMessage(message);
    }
    return undefined;
  }

  const isOwnChannel = (channelId: string | undefined) =>
    channelId !== undefined &&
    (channelId === currentChannelId ||
      channelIds.includes(channelId) ||
      multipleChannelIds.includes(channelId));

  function connectionHelper({ subscribe, unsubscribe, isMultiple }: Connection) {
    const handleOpen = () => {
      state = socket.readyState;
      awaitItem();
      unanswered = subscribe();
      checkLMESession?.(state);
    };
    const handleClose = () => {
      state = socket.readyState;
      wasInterrupted = true;
      clearConnection();
      checkLMESession?.(state);
    };
    const handleError = (event: Event) => {
      state = socket.readyState;
      lastError = Reflect.get(event, 'error');
    };
    const handleMessage = ({ data }: MessageEvent) => {
      state = socket.readyState;
      const item = readItem(data, isMultiple);
      if (item === undefined) return;
      noteItem();
      socketEvents.emitItem(item);
    };

    socket.addEventListener('open', handleOpen);
    socket.addEventListener('close', handleClose);
    socket.addEventListener('error', handleError);
    socket.addEventListener('message', handleMessage);
    if (!signIn.hasEnded) socket.reconnect();
    const stopAwaitingNetwork = onNetworkReturn(() => socket.reconnect());

    const disconnect = () => {
      unsubscribe();
      socket.removeEventListener('open', handleOpen);
      socket.removeEventListener('close', handleClose);
      socket.removeEventListener('error', handleError);
      socket.removeEventListener('message', handleMessage);
      stopAwaitingNetwork();
      clearConnection();
      state = SocketState.CLOSED;
      socket.close();
    };
    const withdraw = signIn.onEnd(disconnect);
    return () => {
      withdraw();
      if (!signIn.hasEnded) disconnect();
    };
  }

  /** The item in a frame; nothing for answers, other channels and broken frames. */
  function readItem(data: string, isMultiple: boolean): unknown {
    try {
      const message = readAnswer(frameShape, JSON.parse(data));
      if (Number.parseInt(String(message.statusCode), 10) !== 200) {
        console.warn(`${dataType}::msg:statusCode is not 200 ${message.action}`);
        return undefined;
      }
      if (helper.isSubscribeMessage(message)) {
        handleSubscribeMessage(message, isMultiple);
        noteSubscribed();
        return undefined;
      }
      return isOwnChannel(message.metadata?.channelId) ? parseItem(message) : undefined;
    } catch {
      return undefined;
    }
  }

  return {
    /** One subscription. */
    connect: (filters?: SubscribeFilters) =>
      connectionHelper({
        isMultiple: false,
        subscribe() {
          socket.send(helper.generateSubscribeMessage(filters));
          return 1;
        },
        unsubscribe() {
          if (currentChannelId || channelIds.length > 0) {
            socket.send(helper.generateUnsubscribeMessage(currentChannelId, channelIds));
          }
        },
      }),

    /** One subscription for each content type. */
    multipleConnection: ({ contentTypes }: { contentTypes: readonly string[] }) =>
      connectionHelper({
        isMultiple: true,
        subscribe() {
          for (const contentType of contentTypes) {
            socket.send(helper.generateSubscribeMessage({ contentType }));
          }
          return contentTypes.length;
        },
        unsubscribe() {
          for (const channelId of multipleChannelIds) {
            socket.send(helper.generateUnsubscribeMessage(channelId));
          }
        },
      }),

    getChannel: () => currentChannelId,
    getState: () => state,
    getError: () => lastError,
  };
}
