import { createListed } from '@/store/createListed';

import type { NewsSearchItem } from './types';

/** The articles or reports of each answered search, whichever list has asked for them. */
export const { tell: tellListed, open: openListed } = createListed<NewsSearchItem>();
