import { decodeHTML } from 'entities';

import { getNewUUID } from '@/utils/getNewUUID';
import { isRecord, readAnswer, type Shape } from '@/utils/shape';

import { generateCriteria, type SubscribeFilters } from './criteria';
import { DataType } from './dataType';
import {
  type HeardPayload,
  heardShape,
  type Metadata,
  newsItemShape,
  priceItemShape,
  sessionItemShape,
  type SocketMessage,
} from './frames';
import {
  type RealtimeHeardItem,
  type StructuredField,
  structuredFields,
  type StructuredHeardItem,
} from './realtimeItems';

/** Whether the frame is for this action and its payload has the member. */
const carries = (message: SocketMessage | null | undefined, action: string, member: string) =>
  message?.action === action &&
  Boolean(message.metadata) &&
  isRecord(message.message) &&
  Boolean(message.message[member]);

type Received = SocketMessage | null | undefined;

const isSubscribeMessage = (message: Received): message is SocketMessage & { metadata: Metadata } =>
  message?.action === 'subscribe' && Boolean(message.metadata);

const isPricingDataMessage = (message: Received): boolean => carries(message, 'data', 'symbol');

/** Structured heards pass this test too, so they are looked for first. */
const isHeardDataMessage = (message: Received): boolean => carries(message, 'data', 'properties');

const isStructuredHeardDataMessage = (message: Received): boolean =>
  isHeardDataMessage(message) &&
  isRecord(message?.message) &&
  isRecord(message.message.properties) &&
  message.message.properties.structuredHeard === 'Y';

const isNewsDataMessage = (message: Received): boolean => carries(message, 'data', 'publication');

const isLMESessionDataMessage = (message: Received): boolean => carries(message, 'create', 'ids');

/** Some heards are only a headline. */
function parseMessageContent({ content: { body, headline = '' } }: HeardPayload): string {
  return decodeHTML((typeof body === 'string' ? body : body?.p) || headline);
}

/** The key pages on which a heard stands, as two lists of the same length. */
function readKeyPages({ properties }: HeardPayload) {
  const lines = [properties.alertLines?.alertLine ?? []].flat();
  return {
    serviceLine: lines.map(({ serviceLine }) => serviceLine),
    pageNumber: lines.map(({ pageNumber }) => pageNumber),
  };
}

function parseHeardItemFromMessage({ metadata, message }: SocketMessage): RealtimeHeardItem {
  const heard = readAnswer(heardShape, message);
  const { serviceLine, pageNumber } = readKeyPages(heard);
  return {
    Id: metadata?.messageId,
    Sid: heard.properties.sid,
    Body: parseMessageContent(heard),
    Commodity: heard.properties.commodities?.commodity,
    Geography: heard.properties.geographies?.geography,
    ServiceLine: serviceLine,
    PageNumber: pageNumber,
    UpdatedDate: heard.properties.updatedDate,
  };
}

function parseStructuredHeardItemFromMessage({ message }: SocketMessage): StructuredHeardItem {
  const heard = readAnswer(heardShape, message);
  const { id, content, properties } = heard;
  const { structured } = properties;
  if (!structured) throw new TypeError('A structured heard without its fields');
  const fields = Object.fromEntries(
    structuredFields.map((field) => [field, structured[field] ?? null]),
  ) as Pick<StructuredHeardItem, StructuredField>;

  // The first record decides the order of a table's columns.
  return {
    id,
    headline: content.headline,
    body: content.headline,
    commodity: properties.commodities?.commodity,
    geography: properties.geographies?.geography,
    sector: properties.sectors?.sector ?? null,
    ...readKeyPages(heard),
    language: properties.language,
    rtpTimestamp: properties.rtpTimestamp,
    updatedDate: properties.updatedDate,
    versionLabel: properties.versionLabel,
    market: properties.market,
    sid: properties.sid,
    ...fields,
    maximum_price: Array.isArray(structured.maximum_price)
      ? structured.maximum_price.join(',')
      : null,
  };
}

const payloadOf =
  <Payload>(shape: Shape<Payload>) =>
  ({ message }: SocketMessage) =>
    readAnswer(shape, message);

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

  parsePriceItemFromMessage: payloadOf(priceItemShape),
  parseStructuredHeardItemFromMessage,
  parseHeardItemFromMessage,
  parseNewsItemFromMessage: payloadOf(newsItemShape),
  parseLMESessionItemFromMessage: payloadOf(sessionItemShape),
});
