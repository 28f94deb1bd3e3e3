import { type LinkHandler, noMatchHandler } from './LinkHandler';

export const deepLinkParser = { parse: (_link: string | null): LinkHandler => noMatchHandler };
