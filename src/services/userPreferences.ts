import { configService } from '@/config/configService';

/** What a user keeps at the service in one record. */
export type UserPreferenceConfiguration<Payload> = {
  id: string;
  parentId?: string | null;
  type: string;
  /** Tells the records of one type apart. */
  configKey: Record<string, unknown>;
  payload: Payload;
  createdAtUtc: string;
  updatedAtUtc: string;
};

const getBase = () => `${configService.getEnv().TavrinMenu}/user-preferences/v1`;

/** The address of the user's records of one type, or of one of them. */
export const getPreferencesUrl = (type: string, id?: string) => {
  const url = `${getBase()}/configurations/${type}`;
  return id === undefined ? url : `${url}/${encodeURIComponent(id)}`;
};

/** The address of the records that the service keeps for everybody. */
export const getPublicPreferencesUrl = (type: string) =>
  `${getBase()}/public-configurations/${type}`;

/** What every request for such records carries. */
export const getHeaders = () => ({ headers: { appkey: configService.getEnv().menuAppKey } });
