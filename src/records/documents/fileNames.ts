import { dayjs } from '@/utils/dayjs';
import { keepAlphaNumaricString } from '@/utils/texts';

/** A letter of Chinese or Japanese, say. */
const OTHER_LETTER = /[^\P{L}\p{Script=Latin}]/u;

/**
 * "Q3 report (final).pdf" as the name of a file: "Q3_report_final_pdf". Of a Chinese name no letter
 * would be left, and the next file would replace this one.
 */
export function toFileName(name: string) {
  const plain = OTHER_LETTER.test(name)
    ? name.replace(/[^\p{L}\p{M}\p{N}]/gu, '_')
    : keepAlphaNumaricString(name, '_');
  return plain.replace(/_+/g, '_');
}

/** "Oil_Daily_05-03-2024", by the device's calendar; today stands in for a missing date. */
export const toDatedFileName = (name: string, date: string | undefined) =>
  `${toFileName(name)}_${dayjs(date || undefined).format('DD-MM-YYYY')}`;

/** The name of a document that an answer of the chat quotes. */
export const formatVaveZEReportName = ({ title, Id }: { title?: string; Id?: string }) =>
  title && Id ? `${toFileName(title)}_${Id}` : '';
