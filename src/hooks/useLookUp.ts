import { useQuery } from '@tanstack/react-query';

/**
 * What a screen asks once for as long as it is open, and anew when the key changes. An answer to an
 * earlier key is never shown.
 */
export const useLookUp = <Answer>(queryKey: readonly unknown[], lookUp: () => Promise<Answer>) =>
  useQuery({
    queryKey,
    queryFn: lookUp,
    retry: false,
    gcTime: 0,
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
  });
