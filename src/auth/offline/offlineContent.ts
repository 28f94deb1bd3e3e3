/** What the parts that keep content tell offline mode about it. */
type OfflineContent = {
  /** Whether the price profile of this symbol can be opened without a connection. */
  hasSymbol: (state: never, id: string) => boolean;
  hasInfographic: (state: never, id: string) => boolean;
  hasArticle: (state: never, id: string) => boolean;
  /** Whether the user has curated watchlists, whose page has a taller header. */
  hasCuratedWatchlists: (state: never) => boolean;
};

const nothing = () => false;

const content: OfflineContent = {
  hasSymbol: nothing,
  hasInfographic: nothing,
  hasArticle: nothing,
  hasCuratedWatchlists: nothing,
};

export function registerOfflineContent(selectors: Partial<OfflineContent>) {
  Object.assign(content, selectors);
}

export const offlineContent: Readonly<OfflineContent> = content;
