import { reporters } from '../news/people';
import { getShippingTerms, readUnit } from '../prices/createPrices';
import { toInstant } from '../toInstant';
import type { Heard } from './heard';

const VERSION = '1';

const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

const writeBody = ({ body, typed }: Heard) => typed ?? escape(body);

const getSid = ({ id }: Heard) => `H${id}`;

/** The id of a heard in lists and in realtime messages. */
export const getHeardId = ({ id }: Heard) => `${id}_${VERSION}`;

/** The heard's region, and the place within it. */
function getGeography(heard: Heard) {
  const line = [...heard.values('geography')];
  return [...new Set([...line.slice(0, 1), ...line.slice(-1)])];
}

const getServiceLines = ({ price, pageNumbers }: Heard) =>
  pageNumbers.map(() => price.market.serviceLine);

/** A heard as an entry of a list. */
export const describeHeard = (heard: Heard) => ({
  Id: getHeardId(heard),
  Sid: getSid(heard),
  Headline: escape(heard.headline),
  Body: `<p>${writeBody(heard)}</p>`,
  UpdatedDate: toInstant(heard.time),
  Geography: getGeography(heard),
  Commodity: [heard.price.commodity],
  ServiceLine: getServiceLines(heard),
  PageNumber: heard.pageNumbers,
});

const offices = { UK: 'London', Singapore: 'Singapore', US: 'Houston' };

/** A heard as a whole article. */
export function describeHeardArticle(heard: Heard) {
  const { Commodity, ...item } = describeHeard(heard);
  const desk = reporters.filter(({ place }) => place === offices[heard.price.desk]);
  return {
    ...item,
    Id: heard.id,
    Name: item.Headline,
    Author: [desk[Number(heard.id) % desk.length]?.name],
    Commodities: Commodity,
    ContentType: 'Heards',
    ContentGroup: 'Market Activity',
  };
}

/** The fields of the form that the reporter filled in. */
function describeForm({ price, talk }: Heard) {
  const { Currency, UOM } = readUnit(price.unit);
  return {
    currency: Currency,
    heard_type: talk.kind,
    heard_update: null,
    incoterm: getShippingTerms(price) || null,
    laycan: talk.laycan ?? null,
    location: price.region,
    price: talk.price,
    price_qualifier_1: null,
    price_qualifier_2: null,
    pricing_basis_month_code: null,
    quality: null,
    transportation_type: /barge|cargo/.exec(price.terms)?.[0] ?? null,
    uom: UOM,
    pricing_basis: 'Fixed price',
    pricing_basis_timing: null,
    time_spread: null,
    grade: price.goods,
    heard_receipt_timing: null,
    heard_qualifier: talk.source,
    additional_heard_information: talk.remark ?? null,
    volume: talk.volume?.amount ?? null,
    volume_uom: talk.volume?.unit ?? null,
    maximum_volume: null,
    minimum_volume: null,
    volume_quantity_unit: null,
    maximum_price: null,
  };
}

/** A structured heard as a row of a table. The order of the members is that of the columns. */
export const describeRow = (heard: Heard) => ({
  id: heard.id,
  headline: heard.headline,
  body: writeBody(heard),
  commodity: [heard.price.commodity],
  geography: getGeography(heard),
  sector: [heard.price.market.sector],
  serviceLine: getServiceLines(heard),
  pageNumber: heard.pageNumbers,
  language: 'English',
  rtpTimestamp: toInstant(heard.time),
  updatedDate: toInstant(heard.time),
  versionLabel: VERSION,
  market: heard.price.market.sector,
  sid: getSid(heard),
  ...describeForm(heard),
});

/** A heard as a message of the realtime channel. */
export function describeFrame(heard: Heard) {
  const row = describeRow(heard);
  const { language, market, sid, updatedDate, rtpTimestamp, versionLabel } = row;
  return {
    id: heard.id,
    content: { headline: row.headline, body: { p: row.body } },
    properties: {
      language,
      market,
      sid,
      updatedDate,
      rtpTimestamp,
      versionLabel,
      sectors: { sector: row.sector },
      commodities: { commodity: row.commodity },
      geographies: { geography: row.geography },
      alertLines: {
        alertLine: row.pageNumber.map((pageNumber) => ({
          serviceLine: heard.price.market.serviceLine,
          pageNumber,
        })),
      },
      ...(heard.isStructured && { structuredHeard: 'Y', structured: describeForm(heard) }),
    },
  };
}
