import { configService } from '@/config/configService';
import {
  anything,
  dictionary,
  list,
  type Members,
  nullable,
  orElse,
  readAnswer,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

/** One of the records that the service stores for a user. */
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

/** The members of every such record; its own shape adds `payload`. */
export const preferenceMembers: Members<Omit<UserPreferenceConfiguration<never>, 'payload'>> = {
  id: required(text),
  parentId: nullable(text),
  type: orElse(text, ''),
  configKey: dictionary(anything),
  createdAtUtc: orElse(text, ''),
  updatedAtUtc: orElse(text, ''),
};

/**
 * The records in an answer. An answer without its list, or with null, counts as a failed load: if it
 * counted as "no records", the app would create a second one, or take a change for saved.
 */
export function readPreferences<Entry>(shape: Shape<Entry>, body: unknown): Entry[] {
  const { read } = list(shape);
  return readAnswer(record<{ results: Entry[] }>({ results: required({ read }) }), body).results;
}

const getBase = () => `${configService.getEnv().TavrinMenu}/user-preferences/v1`;

/** The address of the user's records of one type, or of one of them. */
export const getPreferencesUrl = (type: string, id?: string) => {
  const url = `${getBase()}/configurations/${type}`;
  return id === undefined ? url : `${url}/${toSegment(id)}`;
};

/** The address of the records that the service keeps for everybody. */
export const getPublicPreferencesUrl = (type: string) =>
  `${getBase()}/public-configurations/${type}`;

/** What every request for such records carries. */
export const getHeaders = () => ({ headers: { appkey: configService.getEnv().menuAppKey } });
