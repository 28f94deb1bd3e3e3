import { type AxiosError, isAxiosError } from 'axios';

import { isRecord } from '@/utils/shape';

/**
 * The failure of the HTTP client that a value is, or that a query result holds as its `data`.
 * The refusal of offline mode is none: the user knows of it.
 */
export function checQuerykNetworkError(
  value: unknown,
): { isError: true; error: AxiosError } | null {
  const error = [value, isRecord(value) && value.data].find((held) => isAxiosError(held));
  return error ? { isError: true, error } : null;
}
