import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { UnknownAction } from '@reduxjs/toolkit';

import type { RootWith } from './slices';
import { login } from './user/slice';

/** A digest of the e-mail address of the user whose data the store holds. */
export type DataOwner = string | null;

declare module '@/store/slices' {
  interface Slices {
    dataOwner: DataOwner;
  }
}

export type DataOwnerRoot = RootWith<'dataOwner'>;

export const toDataOwner = (email: string | null | undefined): DataOwner =>
  email ? bytesToHex(sha256(utf8ToBytes(email.toLowerCase()))) : null;

/** Stays after a sign-out, as the data does, and is stored with it. */
export const dataOwnerReducer = (state: DataOwner = null, action: UnknownAction): DataOwner =>
  login.match(action) ? toDataOwner(action.payload.user.email) : state;

export const getDataOwner = (state: DataOwnerRoot) => state.dataOwner;

/** Whether the action signs in another user than the one whose data the store holds. */
export const bringsAnotherUser = (state: DataOwnerRoot, action: UnknownAction) => {
  if (!login.match(action)) return false;
  const owner = toDataOwner(action.payload.user.email);
  return owner === null || owner !== state.dataOwner;
};
