import { isPlainObject } from '@reduxjs/toolkit';

import type { DataOwner } from './dataOwner';

type Tree = Record<string, unknown>;

/**
 * What users have left that the service does not have, by data owner: the queues of their changes,
 * their `unsaved` work and their saved pages. It waits here while another user is signed in.
 */
export type UnsentChanges = Record<string, Tree>;

declare module '@/store/slices' {
  interface Slices {
    unsentChanges: UnsentChanges;
  }
}

const isTree = (value: unknown): value is Tree => isPlainObject(value);

const isFilled = (value: unknown) => isTree(value) && Object.keys(value).length > 0;

/** The changes and the work that the state holds, in the same places; else an empty record. */
function pickChanges({ changes, lastChangeId, unsaved, ...members }: Tree): Tree {
  const isQueue = Array.isArray(changes) && changes.length > 0 && typeof lastChangeId === 'number';
  const picked = Object.entries(members)
    .filter((entry): entry is [string, Tree] => isTree(entry[1]))
    .map(([name, member]) => [name, pickChanges(member)] as const)
    .filter(([, member]) => isFilled(member));
  return {
    ...Object.fromEntries(picked),
    ...(isQueue && { changes, lastChangeId }),
    ...(isFilled(unsaved) && { unsaved }),
  };
}

function putBack(state: Tree, kept: Tree): Tree {
  const members = Object.entries(kept).map(([name, member]) => {
    const held = state[name];
    return [name, isTree(member) ? putBack(isTree(held) ? held : {}, member) : member];
  });
  return { ...state, ...Object.fromEntries(members) };
}

type Root = { dataOwner?: DataOwner; unsentChanges?: UnsentChanges; favorites?: { data?: Tree } };

/** Only `handOver` changes it. */
export const unsentChangesReducer = (state: UnsentChanges = {}): UnsentChanges => state;

/**
 * The state of the next user, with the changes that they have left earlier. Keeps those of the user
 * before.
 */
export function handOver<State extends Root>(before: Root, next: State): State {
  const { dataOwner, unsentChanges, ...slices } = before;
  const all = { ...unsentChanges };
  const left = pickChanges(slices);
  const pages = slices.favorites?.data;
  if (isFilled(pages)) left.favorites = { data: pages };
  if (dataOwner && isFilled(left)) all[dataOwner] = left;
  const { [next.dataOwner ?? '']: own = {}, ...others } = all;
  return { ...(putBack(next, own) as State), unsentChanges: others };
}
