import { commodityTree, geographyTree, listTreeNames, type Tree, withAllAbove } from '../trees';
import type { Entry } from './entry';

export type FacetValue = {
  Value: string;
  Count: number;
  Child?: FacetValue[];
};

export type Facet = {
  Name: string;
  DisplayName?: string;
  Values: FacetValue[];
};

type Counts = Map<string, number>;

function countNames(entries: readonly Entry[], field: string) {
  const counts: Counts = new Map();
  for (const entry of entries) {
    for (const name of entry.values(field)) counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  return counts;
}

/** The branches with at least one entry, and their counts. */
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

const trees: Record<string, Tree> = { commodity: commodityTree, geography: geographyTree };

/** The names arranged as the tree of their field; unknown names stand at the top. */
export function growHierarchy(field: string, names: readonly string[]): FacetValue[] {
  const tree = trees[field] ?? {};
  const line = [...withAllAbove(tree, names)];
  const known = new Set(listTreeNames(tree));
  const strays = Object.fromEntries(
    line.filter((name) => !known.has(name)).map((name) => [name, {}]),
  );
  return growTree({ ...tree, ...strays }, new Map(line.map((name) => [name, 1])));
}

type Options = {
  names: string[];
  hasHierarchy: boolean;
};

/**
 * The facets by which the entries can be narrowed. Names that form a tree come twice: as a flat
 * list, and as a tree under a name that ends in "v1".
 */
export const makeFacets = (entries: readonly Entry[], { names, hasHierarchy }: Options): Facet[] =>
  names.flatMap((Name) => {
    const counts = countNames(entries, Name);
    const flat = { Name, Values: listNames(counts) };
    const tree = trees[Name];
    return tree && hasHierarchy
      ? [flat, { Name: `${Name}v1`, Values: growTree(tree, counts) }]
      : [flat];
  });
