import { useState } from 'react';

/**
 * For the key of a chart, which only reads its symbols at the start: another build for other
 * symbols, unless the page has removed one of them itself.
 */
export function useChartBuild(codes: readonly string[]) {
  const wanted = codes.join();
  const [drawn, setDrawn] = useState<{ codes: string; next?: string; build: number }>({
    codes: wanted,
    build: 0,
  });
  if (drawn.codes !== wanted) {
    setDrawn({ codes: wanted, build: drawn.build + (drawn.next === wanted ? 0 : 1) });
  }

  /** To be called before the symbol that the page has removed leaves `codes`. */
  const noteRemoval = (symbol: string) =>
    setDrawn({ ...drawn, next: codes.filter((code) => code !== symbol).join() });

  return { build: drawn.build, noteRemoval };
}
