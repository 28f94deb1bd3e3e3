import { useQuery } from '@tanstack/react-query';

/**
 * A query that a screen sends once while it is open, and again when the key changes. The answer for
 * an earlier key is never shown.
 */
export const useLookUp = <Answer>(queryKey: readonly unknown[], lookUp: () => Promise<Answer>) =>
  useQuery({
    queryKey,
    queryFn: lookUp,
    gcTime: 0,
  });
