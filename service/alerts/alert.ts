export type KeyValue = {
  Key: string;
  Values?: string[];
  KeyValues?: KeyValue[];
};

/** The kinds of alert by the numbers that their records carry. */
export const alertTypes = ['Publication', 'Pricing', 'News', 'Digest', 'Outage'] as const;

export const toCode = (type = 'News') =>
  Math.max(
    0,
    alertTypes.findIndex((one) => one === type),
  );

/** What a user wants to be told about. The criteria are in `KeyValues` or in `Criterias`. */
export type Alert = {
  Id: string;
  Name: string;
  Type: number;
  SubType?: string;
  /** 1 is daily. */
  Frequency: number;
  DeliveryMethods: string[];
  Values?: string[];
  KeyValues?: KeyValue[];
  Criterias?: KeyValue[][];
  ScheduledTime?: string;
  /** In UTC, but written without a zone. */
  ScheduledDateTime?: string;
  IsDisabled: boolean;
  isPublic?: boolean;
};

type Criteria = Pick<Alert, 'KeyValues' | 'Criterias'>;

export const getCriteria = ({ KeyValues, Criterias }: Criteria) =>
  KeyValues ?? Criterias?.[0] ?? [];

/** The values of a criterion, or the keys of the entries that it holds. */
export function readCriterion(alert: Criteria, key: string): string[] {
  const found = getCriteria(alert).find(({ Key }) => Key === key);
  return found?.Values ?? found?.KeyValues?.map(({ Key }) => Key) ?? [];
}

export const getSymbols = (alert: Alert) =>
  alert.Type === toCode('Pricing') ? (alert.Values ?? readCriterion(alert, 'symbol')) : [];

const toText = (criteria: KeyValue[] = []): string =>
  criteria
    .map(({ Key, Values = [], KeyValues }) => `${Key}=${[...Values].sort()}[${toText(KeyValues)}]`)
    .sort()
    .join(';');

const narrows = ({ Key, Values, KeyValues }: KeyValue) =>
  Key !== 'metadata' && Boolean(Values?.length || KeyValues?.length);

/** The order does not matter, nor do criteria that narrow nothing. */
export const haveSameCriteria = (one: Criteria, other: Criteria) =>
  toText(getCriteria(one).filter(narrows)) === toText(getCriteria(other).filter(narrows));

/** The name of an alert on one kind of content. */
const labels: [label: string, contentTypes: string[]][] = [
  ['Market Commentary', ['Market Commentary']],
  ['Rationale', ['Rationale']],
  ['Subscriber Notes', ['Subscriber Notes']],
  ['Spotlight', ['Spotlight', 'AltView', 'Alt Analysis', 'Spot Analysis']],
  ['Briefings', ['Briefing', 'Analytics', 'Recurring Analysis']],
];

/** The name for an alert that has none: what it watches, and the first free number. */
export function makeName(alert: Criteria & Pick<Alert, 'Type'>, others: readonly Alert[]) {
  const types = readCriterion(alert, 'contentType');
  const [label = alertTypes[alert.Type]] =
    labels.find(([, all]) => types.length > 0 && types.every((type) => all.includes(type))) ?? [];
  let number = 1;
  while (others.some(({ Name }) => Name === `${label} ${number}`)) number += 1;
  return `${label} ${number}`;
}
