import { type LinkHandler, noMatchHandler } from './LinkHandler';

export const pushPayloadParser = { parse: (_extras: object): LinkHandler => noMatchHandler };
