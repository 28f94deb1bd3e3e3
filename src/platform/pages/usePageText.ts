import { useEffect, useEffectEvent, useState } from 'react';

import { addReachabilityListener } from '../network/reachability';

/** A page made from `pages/` (import its HTML file), or the whole text of a page. */
export type PageSource = number | { html: string };

/** Text of a local page; undefined until it has been read. */
export function usePageText(
  source: PageSource,
  read: (page: number) => Promise<string>,
  onError: ((error: Error) => void) | undefined,
): string | undefined {
  const page = typeof source === 'object' ? undefined : source;
  const [loaded, setLoaded] = useState<{ page: number; text: string }>();
  const reportError = useEffectEvent((error: Error) => onError?.(error));

  useEffect(() => {
    if (page === undefined) return undefined;
    let isWanted = true;
    let hasFailed = false;
    const load = async () => {
      hasFailed = false;
      try {
        const text = await read(page);
        if (isWanted) setLoaded({ page, text });
      } catch (error) {
        hasFailed = true;
        if (isWanted) reportError(error as Error);
      }
    };
    void load();
    // A browser fetches the page, and may find no network at first.
    const stop = addReachabilityListener(({ isReachable }) => {
      if (isReachable && hasFailed) void load();
    });
    return () => {
      isWanted = false;
      stop();
    };
  }, [page, read]);

  if (typeof source === 'object') return source.html;
  return loaded?.page === source ? loaded.text : undefined;
}
