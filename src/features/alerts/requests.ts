import { deliveryNames } from './alertRecord';
import { getLanguageCriteria, getNewsAlertCriteria } from './newsAlertCriteria';
import type { AlertInput, AlertKeyValue } from './types';

const ShortTermNotification = { startDate: '', endDate: '' };

const getCommonFields = ({ frequency = 'Instant', ...input }: AlertInput) => ({
  Frequency: frequency,
  IsEntitled: true,
  DeliveryMethods: deliveryNames
    .filter(([method]) => input.deliveryMethods?.[method])
    .map(([, name]) => name),
  UserPreferenceLanguage: input.userPreferenceLanguage,
  ScheduledTime: (frequency === 'Daily' && input.time) || undefined,
});

const withLanguages = (criteria: readonly AlertKeyValue[], { languages = [] }: AlertInput) =>
  criteria.map((criterion) =>
    criterion.Key === 'language' && languages.length > 0
      ? { ...criterion, Values: languages }
      : criterion,
  );

function getNewsCriteria(input: AlertInput): AlertKeyValue[] {
  if (!input.criteria) return getNewsAlertCriteria(input);
  const criteria = withLanguages(input.criteria, input);
  const hasLanguages = criteria.some(({ Key }) => Key === 'language');
  return hasLanguages ? criteria : [...criteria, ...getLanguageCriteria(input)];
}

const getNewsFields = (input: AlertInput) => ({
  Type: 'News',
  // The service reads a text here.
  IsCriteriaCheck: 'true',
  ShortTermNotification,
  KeyValues: getNewsCriteria(input),
});

const outageFields = { Type: 'Outage', ShortTermNotification, KeyValues: [] };

function getReportFields({ itemData: { PackageShortCode, Language } = {} }: AlertInput) {
  if (!PackageShortCode || !Language) return { Type: 'Publication' };
  const KeyValues = [
    { Key: 'packageShortCode', Values: [PackageShortCode] },
    { Key: 'language', Values: [Language] },
  ];
  return { Type: 'Publication', KeyValues };
}

function getDigestFields(input: AlertInput) {
  const { isPublic, Criterias } = input.alertItem ?? {};
  return {
    Type: 'Digest',
    isPublic,
    Criterias: Criterias?.map((group) => withLanguages(group, input)),
  };
}

function getOwnFields(input: AlertInput) {
  if (input.isFromCommodityMarkets) return { ...getNewsFields(input), isPublic: false };
  switch (input.type) {
    case 'prices':
      return { Type: 'Pricing', Values: input.items, KeyValues: getLanguageCriteria(input) };
    case 'reports':
      return getReportFields(input);
    case 'digests':
      return getDigestFields(input);
    case 'outages':
      return { ...outageFields, IsCriteriaCheck: 'false' };
    case 'writtenContent':
      return { ...getNewsFields(input), ShortTermNotification: undefined };
    default:
      return getNewsFields(input);
  }
}

/** The body that makes or changes an alert. The service names one that comes without a name. */
export const getRequestParams = (input: AlertInput) => ({
  Name: input.name || undefined,
  IsDisabled: input.isDisabled,
  ...getCommonFields(input),
  ...getOwnFields(input),
});

/** The body that asks for the alerts with the same criteria. */
export const getRequestParamsForNewsAlertCheck = (input: AlertInput) => ({
  ...getCommonFields(input),
  ...(input.type === 'outages' ? { ...outageFields, IsCriteriaCheck: true } : getNewsFields(input)),
});
