import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import { findPreset } from '@/features/workspace/filters/structuredHeardsPayload';
import { workspaceApi } from '@/features/workspace/service';
import { getOwn } from '@/utils/getOwn';

import { type FilterEntry, toNodes } from './filterList';

const GLOBAL = 'Global';

async function loadTree(field: string, names: string[] | undefined) {
  if (!names) return undefined;
  const { Values } = await workspaceApi.getHierarchy(field, names);
  const rest = Values.filter(({ Value }) => Value !== GLOBAL);
  return names.includes(GLOBAL) ? [...toNodes([GLOBAL]), ...rest] : Values;
}

/** The filter of a market's heards, with nothing chosen but a day. */
export async function loadMarketFilter(markets: readonly string[]): Promise<FilterEntry[]> {
  const { facets } = await workspaceApi.getStructuredHeardsFacets(markets);
  const findNames = (field: string) => {
    const counts = facets.facet_counts.map((facet) => getOwn(facet, field)).find(Boolean);
    return counts && Object.keys(counts);
  };
  const [serviceLines, pageNumbers] = [findNames('serviceLine'), findNames('pageNumber')];
  const [commodities, geographies] = await Promise.all(
    ['commodity', 'geography'].map((field) => loadTree(field, findNames(field))),
  );

  const offer = <Key>(key: Key, allValues: FilterEntry['allValues']) =>
    allValues ? [{ key, allValues, values: [] }] : [];

  return [
    ...offer(KEYS.commodity, commodities),
    { key: KEYS.period, values: [findPreset()] },
    ...offer(KEYS.serviceLine, serviceLines && toNodes(serviceLines)),
    ...offer(KEYS.pageNumber, pageNumbers && toNodes(pageNumbers)),
    ...offer(KEYS.geography, geographies),
    { key: KEYS.keyWord, values: [] },
  ];
}
