import type { DatePair } from '@/constants/datePeriod';
import { getCurrentPreferences } from '@/store/user/getPreferences';
import { getFromDateToDate } from '@/utils/dateRanges';

type Texts = string | readonly string[];

export type FacetsRequest = {
  searchText?: string;
  /** The service's own names: "commodity", "geography", "sector" ... */
  facets?: readonly string[];
  period?: DatePair;
  docType?: string;
  getHierarchy?: boolean;
  contentType?: string;
  contentGroup?: string;
  sector?: Texts;
  subjectType?: string;
  language?: Texts;
  isAnalytics?: boolean;
  useLegacyApi?: boolean;
};

/** The facets of a list. One that always searches its own sector does not offer others. */
export const getOffered = (facets: readonly string[], hasOwnSector: boolean) =>
  facets.filter((name) => name !== 'sector' || !hasOwnSector);

type Params = Record<string, string | boolean | undefined>;

const join = (texts: Texts | undefined) =>
  typeof texts === 'object' ? texts.join(',') : texts || undefined;

const encodedParams = ['Query', 'sector'];

/** Reports and analytics expect their parameters unescaped, including the commas of the query. */
const writePlainQuery = (params: Params) =>
  Object.entries(params)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => {
      if (!encodedParams.includes(name)) return `${name}=${value}`;
      const encoded = encodeURIComponent(String(value));
      return `${name}=${name === 'Query' ? encoded.replaceAll('%2C', ',') : encoded}`;
    })
    .join('&');

/** The parameters of a facet request, and how they are written. */
export function getFacetsQuery({
  searchText,
  facets = [],
  period,
  docType,
  getHierarchy,
  contentType,
  contentGroup,
  sector,
  subjectType,
  language,
  isAnalytics = false,
}: FacetsRequest) {
  const [fromDate, toDate] = period ? getFromDateToDate(period, getCurrentPreferences()) : [];
  const params: Params = {
    getHierarchy,
    Query: searchText,
    Name: facets.join(','),
    docType: docType || undefined,
    contentType: contentType ? encodeURIComponent(contentType) : undefined,
    contentGroup: contentGroup || undefined,
    sector: join(sector) || undefined,
    subjectType: subjectType || undefined,
    language: join(language) || undefined,
    fromDate,
    toDate,
  };
  const isPlain = isAnalytics || Boolean(contentType?.includes('Reports'));
  return {
    params,
    paramsSerializer: isPlain ? { serialize: () => writePlainQuery(params) } : undefined,
  };
}
