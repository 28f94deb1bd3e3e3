import { t } from '@/i18n/t';

import {
  type Alert,
  AlertCode,
  type AlertKeyValue,
  type AlertReport,
  type AlertType,
  type DeliveryMethods,
  type StoredAlertType,
  type WrittenContentTab,
  writtenContentTabs,
} from './types';

const storedTypes = Object.keys(AlertCode) as StoredAlertType[];

export const getAlertType = (code: number | undefined) =>
  storedTypes.find((type) => AlertCode[type] === code);

export const isNewsLike = (type: AlertType) =>
  ['news', 'spotlights', 'briefings', 'writtenContent'].includes(type);

/** These belong to the service: they can be paused, but neither changed nor deleted. */
export const isCarbonAlert = (alert: Alert | undefined) =>
  alert?.SubType?.toLowerCase() === 'carbon';

/** A paused alert tells nothing, so its bell is dark. */
export const isActive = (alert: Alert | undefined) => alert !== undefined && !alert.IsDisabled;

/** Of several alerts on the same, the one that their bell stands for. */
export const findShown = (alerts: readonly Alert[]): Alert | undefined =>
  alerts.find(isActive) ?? alerts[0];

export const getCriteria = (alert: Alert | undefined): readonly AlertKeyValue[] =>
  alert?.KeyValues ?? alert?.Criterias?.[0] ?? [];

export const findCriterion = (criteria: readonly AlertKeyValue[], key: string) =>
  criteria.find(({ Key }) => Key === key);

export const getKeyword = (alert: Alert | undefined) =>
  findCriterion(getCriteria(alert), 'keyword')?.Values?.[0];

export const getSymbols = ({ Values, Criterias }: Alert): readonly string[] =>
  Values ?? Criterias?.[0]?.[0]?.Values ?? [];

export const getLanguages = ({ KeyValues = [], Criterias = [] }: Alert): readonly string[] =>
  findCriterion([...KeyValues, ...Criterias.flat()], 'language')?.Values ?? [];

export function getReport(alert: Alert): AlertReport {
  const read = (key: string) => findCriterion(getCriteria(alert), key)?.Values?.[0] ?? '';
  return { PackageShortCode: read('packageShortCode'), Language: read('language') };
}

/** The same for every edition of a report in one language. */
export const getReportUniqueId = ({ Language, PackageShortCode }: AlertReport) =>
  `${Language ?? ''}-${PackageShortCode ?? ''}`;

/** In the order in which the service wants them. */
export const deliveryNames: readonly [keyof DeliveryMethods, string][] = [
  ['pushNotification', 'PushNotification'],
  ['webNotification', 'WebNotification'],
  ['email', 'Email'],
];

export const getDelivery = ({ DeliveryMethods: names = [] }: Alert) =>
  Object.fromEntries(
    deliveryNames.map(([method, name]) => [method, names.includes(name)]),
  ) as DeliveryMethods;

/** The labels that the service gives to alerts without one begin like this. */
const labelPrefixes: readonly [string, WrittenContentTab][] = [
  ['Market Commentary', 'commentary'],
  ['Rationale', 'rationale'],
  ['Subscriber Notes', 'subscriberNotes'],
  ['Spotlight', 'spotlights'],
  ['Briefings', 'briefings'],
  ['News', 'news'],
  ['Analytics', 'news'],
];

/** Finds a tab of the search by its key or by its route. */
export const toWrittenContentTab = (name: string | undefined) =>
  writtenContentTabs.find((tab) => name === tab || name === `search/${tab}`);

/**
 * The tab of the search that a stored news alert comes from. Other kinds have none, whatever their
 * label.
 */
export function getWrittenContentTab(alert: Alert | undefined, routeName?: string) {
  if (alert?.Type !== AlertCode.news) return undefined;
  return (
    toWrittenContentTab(routeName) ??
    labelPrefixes.find(([prefix]) => alert.Name?.startsWith(prefix))?.[1]
  );
}

const HEARDS = 'Heards';

function countDigestParts({ Criterias: groups = [] }: Alert) {
  const countValues = (key: string) =>
    groups.reduce((sum, group) => sum + (findCriterion(group, key)?.Values?.length ?? 0), 0);
  const contentTypes = groups.map(
    (group) => findCriterion(group, 'contentType')?.KeyValues?.map(({ Key }) => Key) ?? [],
  );
  const outages = groups
    .flat()
    .filter(({ Key, Values }) => Key === 'isOutage' && Values?.includes('true'));

  const counts = [
    ['pricesCount', countValues('symbols')],
    ['reportsCount', countValues('publications')],
    ['newsCount', contentTypes.filter(([first]) => first && first !== HEARDS).length],
    ['heardsCount', contentTypes.filter((types) => types.includes(HEARDS)).length],
    ['outages', outages.length],
  ] as const;
  return counts.filter(([, count]) => count > 0);
}

/** What a digest holds: "Prices (5), Market Activity (1)". */
export const getDigestDescription = (alert: Alert) =>
  countDigestParts(alert)
    .map(([part, count]) => t(`alerts.digests.${part}`, { count }))
    .join(', ');

/** A report comes in its own language, so such a digest has none to choose. */
export const isDigestOfReports = (alert: Alert) =>
  alert.Type === AlertCode.digests &&
  countDigestParts(alert)
    .map(([part]) => part)
    .join() === 'reportsCount';

/** The service keeps a news alert as one group for each content type: each is given them all. */
export const getContentTypeUpdatedResult = (alerts: readonly Alert[]): Alert[] =>
  alerts.map((alert) => {
    if (alert.Type !== AlertCode.news || !alert.Criterias) return alert;
    const hasTypes = ({ Key, KeyValues }: AlertKeyValue) =>
      Key === 'contentType' && Boolean(KeyValues?.length);
    const entries = alert.Criterias.flat()
      .filter(hasTypes)
      .flatMap(({ KeyValues = [] }) => KeyValues);
    const KeyValues = [...new Map(entries.map((entry) => [entry.Key, entry])).values()];
    const Criterias = alert.Criterias.map((group) =>
      group.map((criterion) => (hasTypes(criterion) ? { ...criterion, KeyValues } : criterion)),
    );
    return { ...alert, Criterias };
  });
