/** The first page says how many there are; the others are asked for together. */
export async function loadAllPages<Page>(
  loadPage: (page: number) => Promise<Page>,
  countPages: (first: Page) => number,
): Promise<Page[]> {
  const first = await loadPage(1);
  const others = Array.from({ length: countPages(first) - 1 }, (_, index) => loadPage(index + 2));
  return [first, ...(await Promise.all(others))];
}
