import type { en } from './en';

type Plural = { one: string; other: string; zero?: string };

export type TextEntry = string | Plural | string[];

export type TextTable = Readonly<Record<string, TextEntry>>;

/** Entries that English does without: regions under other names, and texts that no screen shows. */
type OtherKey =
  | 'support.northAmerica'
  | 'support.asia'
  | 'search.marketReports.searchPlaceholder'
  | 'contextMenuOptions.pricePills.removeBookmark'
  | `favorites.${'added' | 'removed' | 'manage' | 'add' | 'remove' | 'empty'}`;

/** A table in another wording than English. What it lacks is shown in English. */
export type Translation = Partial<typeof en> & { [Key in OtherKey]?: string };
