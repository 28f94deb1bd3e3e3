import { type Alert, toCode } from '../alerts/alert';
import type { Library } from '../library';
import { createId } from './random';

/** The id of the alert that has brought the seeded notifications of a kind or of a price. */
export const getSeededAlertId = (subject: string) => createId(`alert for ${subject}`);

/** Three prices far down the catalogue, so that they are on the first page of no list. */
export const getWatchedPrices = ({ priceDesk: { prices } }: Library) =>
  prices.filter((_price, index) => [57, 113, 171].includes(index));

const english = { Key: 'language', Values: ['English'] };
const daily = { Frequency: 1, ScheduledTime: '06:30', ScheduledDateTime: '2025-02-03T06:30:00' };

/** One alert of every kind, with criteria in both of their forms. */
export function createAlerts(library: Library): Alert[] {
  const make = (subject: string, type: string, Name: string, fields: Partial<Alert>): Alert => ({
    Id: getSeededAlertId(subject),
    Name,
    Type: toCode(type),
    Frequency: 0,
    DeliveryMethods: ['Email'],
    IsDisabled: false,
    ...fields,
  });
  const prices = getWatchedPrices(library);
  const { ReportName = '', PackageShortCode = '' } = library.reports.at(-1)?.item ?? {};
  const articlesOn = (sector: string, type: string) => [
    { Key: 'sector', Values: [sector] },
    { Key: 'contentType', KeyValues: [{ Key: type }] },
    english,
  ];

  return [
    ...prices.map(({ symbol, name }, index) =>
      make(symbol, 'Pricing', `${name} ${symbol}`, {
        ...(index === 0
          ? { Criterias: [[{ Key: 'symbol', Values: [symbol] }]] }
          : { Values: [symbol], KeyValues: [english] }),
        IsDisabled: index === 2,
      }),
    ),
    make('PUBLICATION', 'Publication', ReportName, {
      Criterias: [[{ Key: 'packageShortCode', Values: [PackageShortCode] }, english]],
    }),
    make('NEWS', 'News', 'LNG desk', { KeyValues: articlesOn('LNG', 'News') }),
    make('digest', 'Digest', 'Morning briefing', {
      ...daily,
      isPublic: false,
      Criterias: [
        [{ Key: 'symbols', Values: ['PCA123', 'PCA211', 'PCX001'] }],
        [{ Key: 'symbols', Values: prices.slice(0, 2).map(({ symbol }) => symbol) }],
        [{ Key: 'contentType', KeyValues: [{ Key: 'Heards' }] }, english],
      ],
    }),
    make('WRD-OUTAGES-YIELDS', 'Outage', 'Refinery outages', { KeyValues: [] }),
    make('carbon', 'News', 'Carbon markets', {
      ...daily,
      SubType: 'carbon',
      Criterias: [articlesOn('Electric Power', 'Market Commentary')],
    }),
  ];
}
