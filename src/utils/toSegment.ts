/** An id from an answer, a link or a push can hold anything; it stays one segment of a path. */
export function toSegment(id: string): string {
  if (['', '.', '..'].includes(id)) throw new Error(`There is nothing of the id "${id}"`);
  return encodeURIComponent(id);
}
