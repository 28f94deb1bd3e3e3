/** Indexes from `first` up to, but not including, `last`. */
export type Span = { first: number; last: number };

/**
 * Shows part of a long series with a few elements that are reused. Their order in the document is
 * that on the screen, which Tab and screen readers follow.
 */
export function createSlots<View extends { element: HTMLElement }>(
  parent: HTMLElement,
  createView: () => View,
) {
  const shown = new Map<number, View>();

  return {
    get: (index: number) => shown.get(index),

    /**
     * `all` is the whole series. `isNew` tells `fill` that the view showed another index before.
     */
    show(wanted: Span, all: Span, fill: (view: View, index: number, isNew: boolean) => void) {
      const indexes: number[] = [];
      for (let index = wanted.first; index < wanted.last; index += 1) indexes.push(index);

      const spare: View[] = [];
      for (const [index, view] of shown) {
        if (index >= wanted.first && index < wanted.last) continue;
        // An element with the focus is not reused, or the next key would act on something else.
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
