import {
  anything,
  dictionary,
  either,
  figure,
  list,
  type Members,
  optional,
  orElse,
  record,
  required,
  text,
  textOrNumber,
} from '@/utils/shape';

import type { RealtimeLMESessionItem, RealtimeNewsItem, RealtimePriceItem } from './realtimeItems';

export type Metadata = { channelId?: string; channelIds?: string[]; messageId?: string };

/** A frame of the service. */
export type SocketMessage = {
  action?: string;
  /** With anything but 200 the frame is ignored. */
  statusCode?: number | string;
  metadata?: Metadata;
  message?: unknown;
};

export const frameShape = record<SocketMessage>({
  action: text,
  statusCode: textOrNumber,
  metadata: record<Metadata>({ channelId: text, channelIds: list(text), messageId: text }),
  message: anything,
});

export const priceItemShape = record<RealtimePriceItem>({
  symbol: required(text),
  value: required(figure),
  dateTime: orElse(text, ''),
});

export const newsItemShape = record<RealtimeNewsItem>({
  id: required(text),
  contentType: orElse(text, ''),
  contentGroup: orElse(text, ''),
  publication: required(text),
});

export const sessionItemShape = record<RealtimeLMESessionItem>({
  ids: list(text),
  action: orElse(text, ''),
});

type Texts = string | string[];
type AlertLine = { serviceLine: string; pageNumber: string };
type HeardContent = { body?: string | { p?: string }; headline?: string };

type HeardProperties = {
  sid?: string;
  updatedDate?: string;
  commodities?: { commodity?: Texts };
  geographies?: { geography?: Texts };
  alertLines?: { alertLine?: AlertLine | AlertLine[] };

  // Structured heards.
  sectors?: { sector?: Texts };
  structured?: Record<string, Texts | number>;
  language?: string;
  rtpTimestamp?: string;
  versionLabel?: string;
  market?: string;
};

export type HeardPayload = { id?: string; content: HeardContent; properties: HeardProperties };

const texts = either(text, list(text));
const alertLine = record<AlertLine>({
  serviceLine: orElse(text, ''),
  pageNumber: orElse(text, ''),
});

const heardProperties: Members<HeardProperties> = {
  sid: text,
  updatedDate: text,
  commodities: record<{ commodity?: Texts }>({ commodity: texts }),
  geographies: record<{ geography?: Texts }>({ geography: texts }),
  sectors: record<{ sector?: Texts }>({ sector: texts }),
  alertLines: record<{ alertLine?: AlertLine | AlertLine[] }>({
    alertLine: either(alertLine, list(alertLine)),
  }),
  structured: optional(dictionary(either(textOrNumber, list(text)))),
  language: text,
  rtpTimestamp: text,
  versionLabel: text,
  market: text,
};

export const heardShape = record<HeardPayload>({
  id: text,
  content: required(
    record<HeardContent>({
      body: either(text, record<{ p?: string }>({ p: text })),
      headline: text,
    }),
  ),
  properties: required(record<HeardProperties>(heardProperties)),
});
