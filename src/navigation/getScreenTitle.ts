import { isTextKey, t } from '@/i18n/t';

type TitledRoute = { name: string; params?: { title?: unknown; Title?: unknown } };

/** "topicPage" as "Topic Page". */
const toWords = (name: string) =>
  name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/[-/_]/g, ' ')
    .replace(/^./, (letter) => letter.toUpperCase());

/** What a user calls a screen: the title it was opened with, else its own or its menu entry's. */
export function getScreenTitle({ name, params = {} }: TitledRoute): string {
  const given = params.title ?? params.Title;
  if (typeof given === 'string' && given) return given;
  const key = [`${name}.title`, `mainMenu.${name}`].find(isTextKey);
  return key ? t(key) : toWords(name);
}
