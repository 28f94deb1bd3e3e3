/**
 * Ids from answers, links and pushes can hold any character. This keeps one a single segment of a
 * path.
 */
export function toSegment(id: string): string {
  if (['', '.', '..'].includes(id)) throw new Error(`There is nothing of the id "${id}"`);
  return encodeURIComponent(id);
}
