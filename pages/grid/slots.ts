/** Places from `first` up to, not including, `last`. */
export type Span = { first: number; last: number };

/**
 * Shows a stretch of a long series by a few elements that are used again and again. They stand in
 * the document in the order in which they are seen, which Tab and screen readers follow.
 */
export function createSlots<View extends { element: HTMLElement }>(
  parent: HTMLElement,
  createView: () => View,
) {
  const shown = new Map<number, View>();

  return {
    get: (index: number) => shown.get(index),

    /** `all` is the whole series. `fill` is told whether a view showed another place before. */
    show(wanted: Span, all: Span, fill: (view: View, index: number, isNew: boolean) => void) {
      const indexes: number[] = [];
      for (let index = wanted.first; index < wanted.last; index += 1) indexes.push(index);

      const spare: View[] = [];
      for (const [index, view] of shown) {
        if (index >= wanted.first && index < wanted.last) continue;
        // What has the focus keeps its place, or the next key would act on something else.
        const exists = index >= all.first && index < all.last;
        if (exists && view.element.contains(document.activeElement)) {
          indexes.splice(index < wanted.first ? 0 : indexes.length, 0, index);
        } else {
          shown.delete(index);
          spare.push(view);
        }
      }

      let next: HTMLElement | null = null;
      for (const index of indexes.reverse()) {
        const known = shown.get(index);
        const view = known ?? spare.pop() ?? createView();
        fill(view, index, !known);
        if (!known) parent.insertBefore(view.element, next);
        shown.set(index, view);
        next = view.element;
      }
      for (const { element } of spare) element.remove();
    },
  };
}
