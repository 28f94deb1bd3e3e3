import { isPlainObject } from '@reduxjs/toolkit';

import type { DataOwner } from './dataOwner';

type Tree = Record<string, unknown>;

/**
 * The queues of users who have left changes that the service has not accepted yet, by data owner.
 * They wait here while another user is signed in.
 */
export type UnsentChanges = Record<string, Tree>;

declare module '@/store/slices' {
  interface Slices {
    unsentChanges: UnsentChanges;
  }
}

const isTree = (value: unknown): value is Tree => isPlainObject(value);

/** What the state's queues contain, in the same places; an empty record if they are all empty. */
function pickChanges({ changes, lastChangeId, ...members }: Tree): Tree {
  const isQueue = Array.isArray(changes) && changes.length > 0 && typeof lastChangeId === 'number';
  const picked = Object.entries(members)
    .filter((entry): entry is [string, Tree] => isTree(entry[1]))
    .map(([name, member]) => [name, pickChanges(member)] as const)
    .filter(([, member]) => Object.keys(member).length > 0);
  return { ...Object.fromEntries(picked), ...(isQueue && { changes, lastChangeId }) };
}

function putBack(state: Tree, kept: Tree): Tree {
  const members = Object.entries(kept).map(([name, member]) => {
    const held = state[name];
    return [name, isTree(member) ? putBack(isTree(held) ? held : {}, member) : member];
  });
  return { ...state, ...Object.fromEntries(members) };
}

type Root = { dataOwner?: DataOwner; unsentChanges?: UnsentChanges };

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
  if (dataOwner && Object.keys(left).length > 0) all[dataOwner] = left;
  const { [next.dataOwner ?? '']: own = {}, ...others } = all;
  return { ...(putBack(next, own) as State), unsentChanges: others };
}
