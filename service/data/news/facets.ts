import { commodityTree, geographyTree, type Tree } from '../trees';
import type { Article } from './article';

export interface FacetValue {
  Value: string;
  Count: number;
  Child?: FacetValue[];
}

export interface Facet {
  Name: string;
  DisplayName?: string;
  Values: FacetValue[];
}

type Counts = Map<string, number>;

function countNames(articles: readonly Article[], read: (article: Article) => Iterable<string>) {
  const counts: Counts = new Map();
  for (const article of articles) {
    for (const name of read(article)) counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  return counts;
}

/** The branches that hold anything, with their counts. */
const growTree = (tree: Tree, counts: Counts): FacetValue[] =>
  Object.entries(tree)
    .filter(([name]) => counts.has(name))
    .map(([Value, below]) => ({
      Value,
      Count: counts.get(Value) ?? 0,
      Child: growTree(below, counts),
    }));

const listNames = (counts: Counts): FacetValue[] =>
  [...counts]
    .map(([Value, Count]) => ({ Value, Count }))
    .sort((a, b) => b.Count - a.Count || a.Value.localeCompare(b.Value));

const trees: Record<string, { tree: Tree; read: (article: Article) => Iterable<string> }> = {
  commodity: { tree: commodityTree, read: ({ commodities }) => commodities },
  geography: { tree: geographyTree, read: ({ geographies }) => geographies },
};

const lists: Record<string, (article: Article) => Iterable<string>> = {
  sector: ({ item }) => item.Sector,
  subjectArea: ({ topic }) => [topic],
  contentType: ({ item }) => [item.ContentType],
  documentType: ({ item }) => [item.ContentType],
  richMediaImageTitle: ({ picture }) => (picture ? [picture] : []),
};

interface Options {
  names: string[];
  hasHierarchy: boolean;
}

/**
 * What the articles can be narrowed by. The names that form a tree come twice, flat and, under a
 * name that ends in "v1", with their branches.
 */
export function makeFacets(
  articles: readonly Article[],
  { names, hasHierarchy }: Options,
): Facet[] {
  return names.flatMap((Name): Facet[] => {
    const branch = trees[Name];
    if (branch) {
      const counts = countNames(articles, branch.read);
      const flat = { Name, Values: listNames(counts) };
      return hasHierarchy
        ? [flat, { Name: `${Name}v1`, Values: growTree(branch.tree, counts) }]
        : [flat];
    }
    const read = lists[Name];
    return read ? [{ Name, Values: listNames(countNames(articles, read)) }] : [];
  });
}
