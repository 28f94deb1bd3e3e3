import type { UseQueryResult } from '@tanstack/react-query';

import { useInFront } from './useInFront';

/** Reads an answer that is shown again when its reader comes back or stays for long. */
export const useReadAgain = ({ data, refetch }: Pick<UseQueryResult, 'data' | 'refetch'>) =>
  useInFront((isReturn) => isReturn && data && void refetch({ cancelRefetch: false }));
