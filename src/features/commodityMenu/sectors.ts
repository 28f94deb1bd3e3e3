import { configService } from '@/config/configService';
import { getOwn } from '@/utils/getOwn';

/** The names under which the services know the sectors of a group. */
export const SECTORS = { Oil: ['Crude', 'Crude Oil', 'Refined Products', 'Fuels and Refining'] };

/** The service's name for a sector of the menu, as it can stand inside a quoted list of a query. */
export const getZeltPlusSector = (sector: string) =>
  getOwn(configService.getKeySectorMapZeltPlus(), sector) || sector;

/** The same for reading: several names are joined by commas, without quotes. */
export const getSector = (sector: string) =>
  getZeltPlusSector(sector).replace(/\\?"/g, '') || sector;
