import { type AxiosError, isAxiosError } from 'axios';

import { isRecord } from '@/utils/shape';

/**
 * The HTTP error that a value is, or that a query result has as its `data`. The error of offline
 * mode does not count, because the user knows about it.
 */
export function checQuerykNetworkError(
  value: unknown,
): { isError: true; error: AxiosError } | null {
  const error = [value, isRecord(value) && value.data].find((held) => isAxiosError(held));
  return error ? { isError: true, error } : null;
}
