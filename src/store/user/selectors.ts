import { createSelector } from 'reselect';

import type { RootWith } from '../slices';
import type { UserRecord } from './types';
import { createUserFlags } from './userFlags';

export type UserRoot = RootWith<'user'>;

export const userData = (state: UserRoot) => state.user;

export const isLoggedIn = ({ user }: UserRoot) => Boolean(user.token) || user.isOfflineMode;

export const isSessionExpire = ({ user }: UserRoot) => Boolean(user.isSessionExpire);

export const isOfflineMode = ({ user }: UserRoot) => Boolean(user.isOfflineMode);

export const getToken = ({ user }: UserRoot) => user.token;

export const getEmail = ({ user }: UserRoot) => user.email;

export const getKeyOnlineUser = ({ user }: UserRoot) => user.keyOnlineUser;

export const getLMESessionID = ({ user }: UserRoot) => user.lmeSessionID;

export const isLMEUser = ({ user }: UserRoot) => Boolean(user.isLMEUser);

export const isFullAccessUser = ({ user }: UserRoot) => user.typeOfUser === 'FULL-ACCESS';

/**
 * "CN" for a user in China, else "". Also reads the payload of a sign-in or of a restored store,
 * either of which can lack the user.
 */
export const getCountry = (
  state: { user?: Pick<UserRecord, 'countries'> | null } | null | undefined,
) => (state?.user?.countries?.toLowerCase().includes('china') ? 'CN' : '');

export const isChinaUser = (state: UserRoot) => getCountry(state) === 'CN';

const hasAlerts = ({ alerts }: Partial<RootWith<'alerts'>>) => Boolean(alerts?.data.length);

export const getUserFlags = createSelector(
  [({ user }: UserRoot) => user.pages, hasAlerts],
  createUserFlags,
);
