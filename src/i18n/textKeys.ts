import type { en } from './en';

type English = typeof en;

/** A key that gives several texts. */
export type ListKey = {
  [Key in keyof English]: English[Key] extends string[] ? Key : never;
}[keyof English];

/** A key that gives one text. */
export type TextKey = Exclude<keyof English, ListKey>;

type GroupOf<Key extends string> = Key extends `${infer Head}.${infer Rest}`
  ? Head | `${Head}.${GroupOf<Rest>}`
  : never;

/** All that can stand before the last segment of a key, such as "search.tabTitles". */
export type TextGroup = GroupOf<keyof English>;
