/** Shows what was found, or offers it by its name if the reader has gone on meanwhile. */
export type OpenFound = (name: string, show: () => void) => void;

/** Opens one piece of content that a link or a push refers to. */
export type LinkHandler = {
  id?: string;
  /** The page that opens, or on which the app lists the content. The user needs the right to it. */
  readonly page?: readonly [name: string, params?: object] | null;
  /**
   * Closes what stands in front and opens the content. If that has to be found first, the rest is
   * left to `open`.
   */
  handle: (open: OpenFound) => Promise<void>;
  /** Shows the content in the banner for pushes that arrive while the app is open. */
  handleInAppPreview: () => Promise<void>;
};

/** A link or a push leads to content that does not exist. */
export class MissingContent extends Error {}

export const noMatchHandler: LinkHandler = {
  id: 'no-match',
  handle: async () => {},
  handleInAppPreview: async () => {},
};
