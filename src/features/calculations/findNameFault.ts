import { AppConstants } from '@/constants/appConstants';

/** The error text for the name of a calculation; empty if the name is valid. */
export function findNameFault(
  name: string,
  savedNames: readonly string[],
  otherNames: readonly string[] = [],
): string {
  if (!name.trim()) return AppConstants.CALCULATION_NAME_NEEDED;
  if (otherNames.includes(name)) return AppConstants.CALCULATION_LOCAL_DUPLICATE;
  return savedNames.includes(name) ? AppConstants.CALCULATION_ALREADY_EXIST : '';
}
