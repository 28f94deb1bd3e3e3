import { dayjs } from '@/utils/dayjs';

/** A name with the time in it: "chart-data-2024035T140709.csv". */
export const getFileName = (name: string, extension = 'txt'): string =>
  `${name}-${dayjs().format('YYYYMMDTHHmmss')}.${extension}`;
