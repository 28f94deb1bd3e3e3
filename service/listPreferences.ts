import { isDeepStrictEqual } from 'node:util';

import { isRecord } from './isRecord';
import { cutPage } from './paging';
import { pickMembers } from './pickMembers';

/** How a request wants the records of one kind. All of it is text. */
export type PreferencesQuery = {
  page?: string;
  pageSize?: string;
  /** The members that the records are to have, parted by commas. */
  field?: string;
  /** JSON: members that the key of a record has to have. */
  configKey?: string;
  payloadTransform?: string;
};

type Stored = { id: string; configKey?: unknown; payload?: unknown };
type Paged = { pages?: { id?: string; name?: string }[] };

function fitsKey({ configKey }: Stored, wanted: unknown) {
  const key = isRecord(configKey) ? configKey : {};
  return Object.entries(isRecord(wanted) ? wanted : {}).every(([name, value]) =>
    isDeepStrictEqual(key[name], value),
  );
}

/** Of a workspace, only the names of its pages. */
function toPageNames(payload: unknown) {
  const { pages, ...rest } = payload as Paged;
  return { ...rest, pages: pages?.map(({ id, name }) => ({ id, name })) };
}

/**
 * The answer to a request for users' or shared records of one kind. They come in the order in which
 * they were made, so that the newest ones are on the last page, and like those of a search twenty at
 * a time unless the request says how many.
 */
export function listPreferences(
  records: readonly Stored[],
  { page, pageSize, field, configKey = '{}', payloadTransform }: PreferencesQuery,
) {
  const wanted: unknown = JSON.parse(configKey);
  const { Items } = cutPage(
    records.filter((record) => fitsKey(record, wanted)),
    { page: Number(page ?? 1), pageSize: Number(pageSize ?? 20) },
  );
  const isReduced = payloadTransform === 'dashboardPageMetadata';
  return {
    results: Items.map((record) =>
      pickMembers(
        isReduced ? { ...record, payload: toPageNames(record.payload) } : record,
        field,
        isReduced ? ['id', 'payload'] : ['id'],
      ),
    ),
  };
}
