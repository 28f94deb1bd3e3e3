import { listTypeNames } from './data/news/typeNames';
import { parseQuery, toSearchText } from './data/search/query';
import { commodityTree, geographyTree, type Tree, withAllAbove } from './data/trees';
import { isRecord } from './isRecord';

/**
 * What a subscription asks for: a condition on one member of the messages, or a group of
 * conditions.
 */
export type Criteria = {
  $and?: Criteria[];
  $or?: Criteria[];
  /** The name of a member, or the path to it. */
  key?: string;
  operator?: string;
  value?: string;
  values?: string[];
};

const PATH_START = '$.envelope.';

const trees: Record<string, Tree> = { commodity: commodityTree, geography: geographyTree };

/** All texts at the end of a path. Lists along the path are searched entry by entry. */
function collect(value: unknown, [name, ...rest]: string[]): string[] {
  if (Array.isArray(value))
    return value.flatMap((entry) => collect(entry, name ? [name, ...rest] : []));
  if (value === undefined || value === null) return [];
  if (typeof value !== 'object') return name ? [] : [String(value)];
  return name ? collect(Reflect.get(value, name), rest) : collect(Object.values(value), []);
}

const readText = (value: unknown) => (typeof value === 'string' ? value : undefined);

/**
 * Reads the criteria of a subscription. Criteria that cannot be read match everything. Unchecked,
 * they would throw for each message, which the other subscriptions would then not get either.
 */
export function readCriteria(sent: unknown): Criteria {
  if (!isRecord(sent)) return {};
  const readGroup = (group: unknown) =>
    Array.isArray(group) ? group.map(readCriteria) : undefined;
  return {
    $and: readGroup(sent.$and),
    $or: readGroup(sent.$or),
    key: readText(sent.key),
    operator: readText(sent.operator),
    value: readText(sent.value),
    values: Array.isArray(sent.values) ? sent.values.map(String) : undefined,
  };
}

/** A message that lacks the member of a condition counts as a match. */
export function meetsCriteria(message: unknown, criteria: Criteria): boolean {
  const { $and, $or, key, operator, value, values = value ? [value] : undefined } = criteria;
  if ($and) return $and.every((one) => meetsCriteria(message, one));
  if ($or) return $or.some((one) => meetsCriteria(message, one));
  if (operator === '$queryString') {
    const text = toSearchText(collect(message, []).join(' '));
    return parseQuery(value ?? '')?.({ time: 0, text, values: () => [] }) ?? true;
  }
  if (!key || !values) return true;

  const path = key.replace(PATH_START, '').split('.');
  const found = collect(message, path);
  const member = path.at(-1) ?? '';
  const tree = trees[member];
  const names = tree ? [...withAllAbove(tree, found)] : found;
  if (member === 'contentType') names.push(...found.flatMap(listTypeNames));
  return names.length === 0 || names.some((name) => values.includes(name));
}
