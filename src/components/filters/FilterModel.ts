import { hasWords } from '@/utils/straightenQuotes';

import type { Selection } from '../lists/selection';
import type { ActiveFilterMap } from './MultiFilterModel';

/** An entry of a tree of values, as the services and the facets give it. */
export type FilterEntry = {
  readonly Name?: string;
  readonly Value?: string;
  readonly Key?: string;
  readonly Children?: readonly FilterEntry[];
};

export class FilterNode {
  constructor(
    /** Its place in the tree. The same name can appear in several branches, or twice in one. */
    readonly path: string,
    readonly name: string,
    readonly key: string,
    readonly level: number,
    readonly children: readonly FilterNode[],
  ) {}

  isLeaf() {
    return this.children.length === 0;
  }
}

/** The screen that holds the state of the model. */
export type FilterModelDelegate = {
  setActiveFilterMap: (map: ActiveFilterMap) => void;
  getActiveFilterMap: () => ActiveFilterMap;
  /** Trimmed and in lower case. */
  getSearchText: () => string;
};

/**
 * The choice in a tree of checkboxes. Only leaves are stored as ticked, each under its path; the
 * boxes of parents follow from them. To callers, a choice is the list of the names that are ticked
 * with everything below them; an empty list means the whole tree.
 */
export class FilterModel {
  private readonly nodes: readonly FilterNode[];
  private readonly leaves: readonly FilterNode[];
  private readonly count: number;

  /** The map and the search text for which `selections` was calculated. */
  private selections = new Map<FilterNode, Selection>();
  private selectionsOf?: ActiveFilterMap;
  private found = new Set<FilterNode>();
  private foundFor = '';

  constructor(
    items: readonly FilterEntry[],
    private readonly delegate: FilterModelDelegate,
    /** Names that limit the tree, in any case; an empty list leaves it whole. */
    defaultValues: readonly string[] = [],
  ) {
    const nodes = getTree(items);
    const limits = new Set(defaultValues.map((name) => name.toLowerCase()));
    this.nodes = limits.size > 0 ? limitTo(nodes, limits) : nodes;
    const all = flatten(this.nodes);
    this.leaves = all.filter((node) => node.isLeaf());
    this.count = all.length;
  }

  getNodes = () => this.nodes;
  getNodesCount = () => this.count;
  getMinItemLevel = () => Math.min(...this.nodes.map(({ level }) => level));

  /** The map for a stored choice; an empty choice ticks everything. */
  getActiveFilterMap(activeFilters: readonly string[]): ActiveFilterMap {
    if (activeFilters.length === 0) return this.createMap(() => true);

    const names = new Set(activeFilters);
    const branches = this.nodes.flatMap((node) => findNamedBranches(node, names));
    const ticked = new Set(flatten(branches));
    // A name that is used up by a chosen branch must not tick its namesakes elsewhere.
    for (const { name } of ticked) names.delete(name);
    return this.createMap((leaf) => ticked.has(leaf) || names.has(leaf.name));
  }

  getActiveFilters(): string[] {
    if (this.leaves.every((leaf) => this.getNodeSelection(leaf) === 'selected')) return [];
    const active = flatten(this.nodes).filter((node) => this.getNodeSelection(node) === 'selected');
    return [...new Set(active.map(({ name }) => name))];
  }

  /** Whether the search has found the node or something below it. */
  isNodeVisible = (node: FilterNode): boolean => {
    const searchText = this.delegate.getSearchText();
    if (searchText === '') return true;
    if (searchText !== this.foundFor) {
      this.foundFor = searchText;
      this.found = new Set();
      for (const top of this.nodes) this.find(top, searchText);
    }
    return this.found.has(node);
  };

  getNodeSelection = (node: FilterNode): Selection => {
    const map = this.delegate.getActiveFilterMap();
    if (map !== this.selectionsOf) {
      this.selectionsOf = map;
      this.selections = new Map();
      for (const top of this.nodes) this.select(top, map);
    }
    return this.selections.get(node) ?? 'unselected';
  };

  toggleNode(node: FilterNode) {
    const isTicked = this.getNodeSelection(node) !== 'selected';
    const map = new Map(this.delegate.getActiveFilterMap());
    for (const below of flatten([node])) if (below.isLeaf()) map.set(below.path, isTicked);
    this.delegate.setActiveFilterMap(map);
  }

  /** Ticks everything, or takes all ticks away; of what a search hides, nothing changes. */
  toggleAll(isTicked: boolean) {
    const map = new Map(this.delegate.getActiveFilterMap());
    const tick = (node: FilterNode) => {
      const shown = node.children.filter(this.isNodeVisible);
      if (shown.length > 0) shown.forEach(tick);
      else for (const below of flatten([node])) if (below.isLeaf()) map.set(below.path, isTicked);
    };
    this.nodes.filter(this.isNodeVisible).forEach(tick);
    this.delegate.setActiveFilterMap(map);
  }

  private createMap(isTicked: (leaf: FilterNode) => boolean): ActiveFilterMap {
    return new Map(this.leaves.map((leaf) => [leaf.path, isTicked(leaf)]));
  }

  private find(node: FilterNode, searchText: string): boolean {
    const isBelow = node.children.map((child) => this.find(child, searchText)).includes(true);
    const isFound = isBelow || hasWords(node.name, searchText);
    if (isFound) this.found.add(node);
    return isFound;
  }

  private select(node: FilterNode, map: ActiveFilterMap): Selection {
    const selection = node.isLeaf()
      ? toSelection(map.get(node.path) ?? false)
      : join(node.children.map((child) => this.select(child, map)));
    this.selections.set(node, selection);
    return selection;
  }
}

const toSelection = (isTicked: boolean): Selection => (isTicked ? 'selected' : 'unselected');

/** The state of a parent's box, from those of its children. */
const join = ([first = 'unselected', ...others]: Selection[]): Selection =>
  others.every((selection) => selection === first) ? first : 'partial-selected';

const createNodes = (
  items: readonly FilterEntry[],
  parentPath = '',
  level = 0,
): readonly FilterNode[] =>
  items.map(({ Name, Value, Key, Children = [] }, index) => {
    const name = Name ?? Value ?? '';
    const path = `${parentPath}/${index}`;
    return new FilterNode(path, name, Key ?? name, level, createNodes(Children, path, level + 1));
  });

const trees = new WeakMap<readonly FilterEntry[], readonly FilterNode[]>();

/** A screen creates a new model for each state, and all of them share one tree. */
function getTree(items: readonly FilterEntry[]): readonly FilterNode[] {
  const known = trees.get(items);
  if (known) return known;
  const nodes = createNodes(items);
  trees.set(items, nodes);
  return nodes;
}

const flatten = (nodes: readonly FilterNode[]): FilterNode[] => {
  const all: FilterNode[] = [];
  const add = (node: FilterNode) => {
    all.push(node);
    node.children.forEach(add);
  };
  nodes.forEach(add);
  return all;
};

/**
 * The branches that the names choose completely. A parent that is named without its children stands
 * for all of them; one that is named with only some of them does not.
 */
function findNamedBranches(node: FilterNode, names: ReadonlySet<string>): FilterNode[] {
  if (node.isLeaf()) return [];
  const below = flatten(node.children);
  const named = below.filter(({ name }) => names.has(name)).length;
  const isWhole = names.has(node.name) && (named === 0 || named === below.length);
  return isWhole ? [node] : node.children.flatMap((child) => findNamedBranches(child, names));
}

/**
 * Keeps the named nodes and their parents. A parent that is named without its children keeps all of
 * them.
 */
function limitTo(nodes: readonly FilterNode[], names: ReadonlySet<string>): readonly FilterNode[] {
  return nodes.flatMap((node) => {
    const children = limitTo(node.children, names);
    if (children.length > 0) {
      return new FilterNode(node.path, node.name, node.key, node.level, children);
    }
    return names.has(node.name.toLowerCase()) ? node : [];
  });
}
