/** Knows how to open one piece of content that a link or a push names. */
export type LinkHandler = {
  id?: string;
  /** Opens the content, unless a newer link has been followed by the time that it is there. */
  handle: (isNewest: () => boolean) => Promise<void>;
  /** Shows the content in the banner for pushes that arrive while the app is open. */
  handleInAppPreview: () => Promise<void>;
};

export const noMatchHandler: LinkHandler = {
  id: 'no-match',
  handle: async () => {},
  handleInAppPreview: async () => {},
};
