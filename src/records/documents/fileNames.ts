import { dayjs } from '@/utils/dayjs';
import { keepAlphaNumaricString } from '@/utils/texts';

/** "Q3 report (final).pdf" as the name of a file: "Q3_report_final_pdf". */
export const toFileName = (name: string) => keepAlphaNumaricString(name, '_').replace(/_+/g, '_');

/** "Oil_Daily_05-03-2024", by the device's calendar; today stands in for a missing date. */
export const toDatedFileName = (name: string, date: string | undefined) =>
  `${toFileName(name)}_${dayjs(date || undefined).format('DD-MM-YYYY')}`;

/** The name of a document that an answer of the chat quotes. */
export const formatVaveZEReportName = ({ title, Id }: { title?: string; Id?: string }) =>
  title && Id ? `${toFileName(title)}_${Id}` : '';
