import { AppConstants } from '@/constants/appConstants';

const wholeNumber = new RegExp(AppConstants.NUMBER_REGEX);

/**
 * Whether a shift field takes the text: nothing, or a whole number without sign or leading zero.
 */
export const isShiftText = (text: string) => text === '' || wholeNumber.test(text);
