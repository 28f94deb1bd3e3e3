import { useEffect, useEffectEvent, useState } from 'react';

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
    read(page).then(
      (text) => isWanted && setLoaded({ page, text }),
      (error: Error) => isWanted && reportError(error),
    );
    return () => {
      isWanted = false;
    };
  }, [page, read]);

  if (typeof source === 'object') return source.html;
  return loaded?.page === source ? loaded.text : undefined;
}
