import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';

const wholeNumber = new RegExp(AppConstants.NUMBER_REGEX);

/** Whoever types a 5 behind the 0 of an empty field means 5. */
export const withoutLeadingZeros = (text: string) => text.replace(/^0+(?=\d)/, '');

/** What is wrong with a typed shift; undefined for a whole number, and for nothing, which is no shift. */
export const findShiftFault = (text: string) =>
  text === '' || wholeNumber.test(text) ? undefined : t('common.calculation.shiftNeeds');
