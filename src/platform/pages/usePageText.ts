import { useEffect, useEffectEvent, useState } from 'react';

const RETRY_PAUSE = 3000;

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
    let retry: ReturnType<typeof setTimeout> | undefined;
    const load = () =>
      read(page).then(
        (text) => isWanted && setLoaded({ page, text }),
        (error: Error) => {
          if (!isWanted) return;
          reportError(error);
          // A browser fetches the page, perhaps before it has a network.
          retry = setTimeout(load, RETRY_PAUSE);
        },
      );
    void load();
    return () => {
      isWanted = false;
      clearTimeout(retry);
    };
  }, [page, read]);

  if (typeof source === 'object') return source.html;
  return loaded?.page === source ? loaded.text : undefined;
}
