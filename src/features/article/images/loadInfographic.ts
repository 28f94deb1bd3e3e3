import type { NewsSearchItem } from '@/records/articles/types';

import { loadImageFile, renewImageFile } from './imageFiles';
import { type InfographicsRoot, isPictureCurrent } from './selectors';

/** The picture of an infographic. A corrected one keeps its id, and takes the place of the old file. */
export const loadInfographic = (item: NewsSearchItem, state: InfographicsRoot): Promise<string> =>
  isPictureCurrent(item)(state) ? loadImageFile(item.Id) : renewImageFile(item.Id);
