import type { User } from '../users';

/** Content types that have another name for users in China. */
const chinaNames = new Map([
  ['Top News', 'Top Insights'],
  ['News', 'Insights'],
]);
const onlyInChina = [...chinaNames.values()];

export const isInChina = ({ countries }: User) => countries.includes('China');

/** The content type as this user's lists and articles name it. */
export const nameType = (user: User, type: string) =>
  (isInChina(user) && chinaNames.get(type)) || type;

/** Whether this user's lists contain the name. */
export const isNameFor = (user: User, name: string) =>
  isInChina(user) ? !chinaNames.has(name) : !onlyInChina.includes(name);

/** All names by which a content type can be asked for, whoever asks. */
export const listTypeNames = (type: string) => [type, chinaNames.get(type) ?? []].flat();
