import type { SubscribeFilters } from './criteria';
import { DataType } from './dataType';
import { wsMessagesHelper } from './wsMessagesHelper';

const geography = '$.envelope.properties.geographies.geography';
const commodity = '$.envelope.properties.commodities.commodity';
const serviceLine = '$.envelope.properties.alertLines.alertLine.serviceLine';
const pageNumber = '$.envelope.properties.alertLines.alertLine.pageNumber';

const inAsia = { key: geography, operator: '$anyof', values: ['Asia'] };
const onPage = (line: string, page: string) => ({
  $and: [
    { key: serviceLine, operator: '$eq', value: line },
    { key: pageNumber, operator: '$eq', value: page },
  ],
});

const { Pricing, Articles, Heards, StructuredHeards, LMESession } = DataType;
const cases: [DataType, SubscribeFilters | undefined, object][] = [
  [LMESession, undefined, {}],
  [LMESession, { symbols: ['AAA'] }, {}],
  [
    Pricing,
    { symbols: ['AAA', 'BBB'] },
    { criteria: { key: 'symbol', operator: '$in', values: ['AAA', 'BBB'] } },
  ],
  [
    Articles,
    { contentType: 'Market Commentary' },
    { criteria: { key: 'contentType', operator: '$eq', values: ['Market Commentary'] } },
  ],
  [Heards, undefined, { version: 'v2' }],
  [Heards, { geographies: ['Asia'] }, { criteria: { $and: [inAsia] }, version: 'v2' }],
  [
    Heards,
    {
      geographies: ['Asia'],
      query: 'jet fuel',
      entitledCommodities: ['Jet'],
      entitledServiceLines: ['PGA'],
      entitledGeographies: ['Asia', 'Europe'],
      commodities: ['Naphtha'],
      serviceLinePageNumber: ['PGA12', 'PGO'],
    },
    {
      criteria: {
        $and: [
          inAsia,
          { keys: null, operator: '$queryString', value: 'jet fuel' },
          {
            $or: [
              { key: commodity, operator: '$anyof', values: ['Jet'] },
              { key: serviceLine, operator: '$in', values: ['PGA'] },
            ],
          },
          { key: geography, operator: '$in', values: ['Asia', 'Europe'] },
          { key: commodity, operator: '$anyof', values: ['Naphtha'] },
          { $or: [onPage('PGA', '12'), onPage('PGO', '')] },
        ],
      },
      version: 'v2',
    },
  ],
  [
    Heards,
    {
      geographies: ['Asia'],
      query: '',
      entitledCommodities: [],
      entitledServiceLines: ['PGA'],
      serviceLinePageNumber: ['ABC12'],
    },
    {
      criteria: {
        $and: [inAsia, { key: serviceLine, operator: '$in', values: ['PGA'] }, onPage('ABC', '12')],
      },
      version: 'v2',
    },
  ],
  [
    StructuredHeards,
    {
      geographies: ['Asia'],
      market: 'Physical,Swaps',
      query: 'fob',
      commodities: ['Jet'],
      pageNumber: ['12'],
      serviceLine: ['PGA'],
    },
    {
      criteria: {
        $and: [
          inAsia,
          { key: '$.envelope.properties.market', operator: '$eq', value: 'Physical,Swaps' },
          { key: '$.envelope.properties.structuredHeard', operator: '$eq', value: 'Y' },
          { key: '$.envelope.properties.language', operator: '$eq', value: 'English' },
          { keys: null, operator: '$queryString', value: 'fob' },
          { key: commodity, operator: '$anyof', values: ['Jet'] },
          { key: pageNumber, operator: '$anyof', values: ['12'] },
          { key: serviceLine, operator: '$anyof', values: ['PGA'] },
        ],
      },
      version: 'v2',
    },
  ],
];

const uuid = /[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}/;

test.each(cases)(
  'a subscription to "%s" asks for exactly its filters: %#',
  (kind, filters, rest) => {
    const { generateSubscribeMessage } = wsMessagesHelper(kind);
    const message = generateSubscribeMessage(filters);

    const expected = { action: 'subscribe', correlationId: 'id', dataType: kind, ...rest };
    expect(message.replace(uuid, 'id')).toBe(JSON.stringify(expected));
    expect(generateSubscribeMessage(filters)).not.toBe(message);
  },
);

test.each([
  [Pricing, null, undefined, '{"channelId":null,"channelIds":[]}'],
  [Pricing, 'a', ['a', 'b'], '{"channelId":"a","channelIds":["a","b"]}'],
  [Articles, 'a', ['a', 'b'], '{"channelId":"a"}'],
])('leaving "%s" names its channels: %#', (kind, channelId, channelIds, metadata) => {
  expect(wsMessagesHelper(kind).generateUnsubscribeMessage(channelId, channelIds)).toBe(
    `{"action":"unsubscribe","dataType":"${kind}","metadata":${metadata}}`,
  );
});

describe('a heard', () => {
  const { isHeardDataMessage, parseHeardItemFromMessage } = wsMessagesHelper(Heards);
  const read = (content: object) => {
    const message = {
      action: 'data',
      metadata: { messageId: 'm1' },
      message: {
        properties: {
          sid: 's1',
          updatedDate: '2024-03-05',
          commodities: { commodity: 'Jet' },
          geographies: { geography: ['Asia', 'Singapore'] },
          alertLines: { alertLine: { serviceLine: 'PGA', pageNumber: '12' } },
        },
        content,
      },
    };
    if (!isHeardDataMessage(message)) throw new Error('Not taken for a heard');
    return parseHeardItemFromMessage(message);
  };

  test.each([
    [{ body: 'Bids &amp; offers &#x20AC;5' }, 'Bids & offers €5'],
    [{ body: { p: 'In a paragraph' }, headline: 'Headline' }, 'In a paragraph'],
    [{ body: {}, headline: 'Headline' }, 'Headline'],
    [{ body: '', headline: 'Headline' }, 'Headline'],
    [{ headline: 'Headline' }, 'Headline'],
    [{}, ''],
  ])('takes its text from %j', (content, Body) => {
    expect(read(content)).toEqual({
      Id: 'm1',
      Sid: 's1',
      Body,
      Commodity: 'Jet',
      Geography: ['Asia', 'Singapore'],
      ServiceLine: ['PGA'],
      PageNumber: ['12'],
      UpdatedDate: '2024-03-05',
    });
  });
});

describe('a structured heard', () => {
  const helper = wsMessagesHelper(StructuredHeards);
  const read = (properties: object) => {
    const message = {
      action: 'data',
      metadata: {},
      message: {
        id: 'h1',
        content: { headline: 'Cargo bid' },
        properties: { structuredHeard: 'Y', commodities: {}, geographies: {}, ...properties },
      },
    };
    if (!helper.isStructuredHeardDataMessage(message)) throw new Error('Not a structured heard');
    return helper.parseStructuredHeardItemFromMessage(message);
  };

  test.each([
    [{ structured: {} }, { serviceLine: [], pageNumber: [], sector: null, maximum_price: null }],
    [
      {
        alertLines: { alertLine: { serviceLine: 'PGA', pageNumber: '12' } },
        structured: { maximum_price: [10, 12], price: 11 },
      },
      { serviceLine: ['PGA'], pageNumber: ['12'], maximum_price: '10,12', price: 11, uom: null },
    ],
    [{ structured: { maximum_price: 10 } }, { maximum_price: null, body: 'Cargo bid' }],
  ])('is read from %j', (properties, expected) => {
    expect(read(properties)).toMatchObject(expected);
  });

  test('without its fields cannot be read', () => {
    expect(() => read({})).toThrow(TypeError);
  });
});
