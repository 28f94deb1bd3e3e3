import { getOwn } from '@/utils/getOwn';

/** The sectors in which chat is offered, as the chat service names them. */
export const VaveZESectors = [
  'Crude Oil',
  'Refined Products',
  'LNG',
  'European Gas',
  'European Power',
  'Metals Steel',
  'Agriculture',
  'Shipping',
];

/** The content types whose sectors have other names. */
const SectorMapChat: Record<string, string> = {
  'Crude Oil Markets': 'Crude Oil',
  'Metals - Steel': 'Metals Steel',
};

/** The sectors whose answers come with a chart. */
export const VaveZEChartSectors = [SectorMapChat['Crude Oil Markets']];

export const getSector = (contentType: string) => getOwn(SectorMapChat, contentType) ?? contentType;
