/** When cached items were last fetched, in milliseconds since 1970; 0 for never. */
export type LastFetchDatesState = {
  bookmarks: number;
  watchlist: number;
  /** By article id. */
  article: Record<string, number>;
  /** The ids of the saved articles that outlive a restart, however many others have been read since. */
  savedArticles: string[];
  /** By symbol. */
  priceProfile: Record<string, number>;
  /** By infographic id. */
  newsInfographics: Record<string, number>;
};

declare module '@/store/slices' {
  interface Slices {
    lastFetchDates: LastFetchDatesState;
  }
}

export const noFetchDates: LastFetchDatesState = {
  bookmarks: 0,
  watchlist: 0,
  article: {},
  savedArticles: [],
  priceProfile: {},
  newsInfographics: {},
};
