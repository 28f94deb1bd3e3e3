import { decodeHTML } from 'entities';

import { getNewUUID } from '@/utils/getNewUUID';

import { generateCriteria, type SubscribeFilters } from './criteria';
import { DataType } from './dataType';
import {
  type RealtimeHeardItem,
  type RealtimeLMESessionItem,
  type RealtimeNewsItem,
  type RealtimePriceItem,
  type StructuredField,
  structuredFields,
  type StructuredHeardItem,
} from './realtimeItems';

type Texts = string | string[];
type AlertLine = { serviceLine: string; pageNumber: string };

type HeardPayload = {
  id?: string;
  content?: { body?: string | { p?: string }; headline?: string };
  properties: {
    structuredHeard?: string;
    sid?: string;
    updatedDate?: string;
    commodities: { commodity?: Texts };
  };
};

type StructuredHeardPayload = HeardPayload & {
  content: { headline?: string };
  properties: {
    geographies: { geography?: Texts };
    sectors?: { sector?: Texts };
    alertLines?: { alertLine?: AlertLine | AlertLine[] };
    structured: Partial<Record<StructuredField, StructuredHeardItem[StructuredField]>> & {
      maximum_price?: unknown;
    };
    language?: string;
    rtpTimestamp?: string;
    versionLabel?: string;
    market?: string;
  };
};

type Metadata = { channelId?: string; channelIds?: string[]; messageId?: string };

/** A frame of the service. The tests below say which payload it carries. */
export type SocketMessage<Payload = unknown> = {
  action?: string;
  /** Anything but 200 means that the frame is of no use. */
  statusCode?: number | string;
  metadata?: Metadata;
  message?: Payload;
};

type DataMessage<Payload> = SocketMessage<Payload> & { metadata: Metadata; message: Payload };

/** Whether the frame tells of the action and its payload holds the member. */
const carries = (message: SocketMessage | null | undefined, action: string, member: string) =>
  message?.action === action &&
  Boolean(message.metadata) &&
  typeof message.message === 'object' &&
  message.message !== null &&
  Boolean(Reflect.get(message.message, member));

type Received = SocketMessage | null | undefined;

const isSubscribeMessage = (message: Received): message is SocketMessage & { metadata: Metadata } =>
  message?.action === 'subscribe' && Boolean(message.metadata);

const isPricingDataMessage = (message: Received): message is DataMessage<RealtimePriceItem> =>
  carries(message, 'data', 'symbol');

/** Structured heards pass this test too, so they are looked for first. */
const isHeardDataMessage = (message: Received): message is DataMessage<HeardPayload> =>
  carries(message, 'data', 'properties');

const isStructuredHeardDataMessage = (
  message: Received,
): message is DataMessage<StructuredHeardPayload> =>
  isHeardDataMessage(message) && message.message.properties.structuredHeard === 'Y';

const isNewsDataMessage = (message: Received): message is DataMessage<RealtimeNewsItem> =>
  carries(message, 'data', 'publication');

const isLMESessionDataMessage = (
  message: Received,
): message is DataMessage<RealtimeLMESessionItem> => carries(message, 'create', 'ids');

function parseMessageContent({ content }: HeardPayload): string {
  const body = content?.body;
  if (!body) return '';
  return decodeHTML(typeof body === 'string' ? body : body.p || content.headline || '');
}

const parseHeardItemFromMessage = ({
  metadata,
  message,
}: DataMessage<HeardPayload>): RealtimeHeardItem => ({
  Id: metadata.messageId,
  Sid: message.properties.sid,
  Body: parseMessageContent(message),
  Commodity: message.properties.commodities.commodity,
  UpdatedDate: message.properties.updatedDate,
});

function parseStructuredHeardItemFromMessage({
  message: { id, content, properties },
}: DataMessage<StructuredHeardPayload>): StructuredHeardItem {
  const { structured } = properties;
  const alertLines = [properties.alertLines?.alertLine ?? []].flat();
  const fields = Object.fromEntries(
    structuredFields.map((field) => [field, structured[field] ?? null]),
  ) as Pick<StructuredHeardItem, StructuredField>;

  return {
    ...fields,
    id,
    headline: content.headline,
    body: content.headline,
    commodity: properties.commodities.commodity,
    geography: properties.geographies.geography,
    sector: properties.sectors?.sector ?? null,
    serviceLine: alertLines.map(({ serviceLine }) => serviceLine),
    pageNumber: alertLines.map(({ pageNumber }) => pageNumber),
    language: properties.language,
    rtpTimestamp: properties.rtpTimestamp,
    updatedDate: properties.updatedDate,
    versionLabel: properties.versionLabel,
    market: properties.market,
    sid: properties.sid,
    maximum_price: Array.isArray(structured.maximum_price)
      ? structured.maximum_price.join(',')
      : null,
  };
}

const getPayload = <Payload>({ message }: DataMessage<Payload>) => message;

/** Writes and reads the frames of the realtime channel for one kind of item. */
export const wsMessagesHelper = (dataType: DataType) => ({
  generateSubscribeMessage(filters?: SubscribeFilters) {
    const hasVersion = dataType === DataType.Heards || dataType === DataType.StructuredHeards;
    return JSON.stringify({
      action: 'subscribe',
      correlationId: getNewUUID(),
      dataType,
      criteria: filters && generateCriteria(dataType, filters),
      version: hasVersion ? 'v2' : undefined,
    });
  },

  generateUnsubscribeMessage(channelId: string | null, channelIds: string[] = []) {
    return JSON.stringify({
      action: 'unsubscribe',
      dataType,
      metadata: dataType === DataType.Pricing ? { channelId, channelIds } : { channelId },
    });
  },

  isSubscribeMessage,
  isPricingDataMessage,
  isStructuredHeardDataMessage,
  isHeardDataMessage,
  isNewsDataMessage,
  isLMESessionDataMessage,

  parsePriceItemFromMessage: getPayload<RealtimePriceItem>,
  parseStructuredHeardItemFromMessage,
  parseHeardItemFromMessage,
  parseNewsItemFromMessage: getPayload<RealtimeNewsItem>,
  parseLMESessionItemFromMessage: getPayload<RealtimeLMESessionItem>,
});
