import { hasWords } from '@/utils/straightenQuotes';

import { isHeaderKey } from './keys';
import { flattenTree } from './layerTree';
import type { KeyedLayerNode } from './types';

/** The ticked keys; that of a group stands for all below it. */
type Choice = readonly string[];
type Tree = readonly KeyedLayerNode[];

export type LayerRow = { key: string; node: KeyedLayerNode; parents: Tree };

const isActive = (line: Tree, choice: Choice) => line.some(({ key }) => choice.includes(key));

export function getNodeSelection({ node, parents }: Omit<LayerRow, 'key'>, choice: Choice) {
  if (isActive([...parents, node], choice)) return 'selected';
  return isActive(flattenTree(node.children), choice) ? 'partial-selected' : 'unselected';
}

/**
 * When all children are ticked, so is their group; when one is unticked, the others stay ticked.
 */
export function toggleNode({ node, parents }: Omit<LayerRow, 'key'>, choice: Choice): string[] {
  const line = [...parents, node];
  const isOn = !isActive(line, choice);
  const parent = parents.at(-1);
  if (isOn && parent?.children.every((child) => child === node || choice.includes(child.key))) {
    return toggleNode({ node: parent, parents: parents.slice(0, -1) }, choice);
  }
  const siblings = parents.flatMap(({ children }, level) =>
    isActive(parents.slice(0, level + 1), choice)
      ? children.filter((child) => !line.includes(child))
      : [],
  );
  const dropped = new Set([...parents, ...flattenTree([node])].map(({ key }) => key));
  const added = (isOn ? [node] : siblings).map(({ key }) => key);
  return [...new Set([...choice.filter((key) => !dropped.has(key)), ...added])];
}

/** A choice of everything is stored as the keys of all groups. */
export const toStoredChoice = (tree: Tree, choice: string[]) =>
  tree.every(({ key }) => choice.includes(key))
    ? flattenTree(tree)
        .map(({ key }) => key)
        .filter(isHeaderKey)
    : choice;

export const countMatches = (tree: Tree, searchText: string) =>
  flattenTree(tree).filter(({ name }) => hasWords(name, searchText)).length;

/** The visible rows: the matches of the search and their parents, as far as they are opened. */
export const getRows = (
  tree: Tree,
  searchText: string,
  isExpanded: (key: string) => boolean,
  parents: Tree = [],
): LayerRow[] =>
  tree
    .filter((node) => countMatches([node], searchText) > 0)
    .flatMap((node) => [
      { key: node.key, node, parents },
      ...(isExpanded(node.key)
        ? getRows(node.children, searchText, isExpanded, [...parents, node])
        : []),
    ]);
