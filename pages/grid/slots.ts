/** Indexes from `first` up to, but not including, `last`. */
export type Span = { first: number; last: number };

const held = new Set<Element>();

/** Keeps what shows an element from being reused, until the returned function is called. */
export function hold(element: Element): () => void {
  held.add(element);
  return () => void held.delete(element);
}

const hasFocus = (element: Element) => element.contains(document.activeElement);

const isHeld = (element: Element) =>
  hasFocus(element) || [...held].some((one) => element.contains(one));

/** Everything in a view that can have the focus. */
const getStops = (element: HTMLElement) => [
  element,
  ...element.querySelectorAll<HTMLElement>('[tabindex], button'),
];

/**
 * Shows part of a long series with a few elements that are reused. Their order in the document is
 * that on the screen, which Tab and screen readers follow.
 *
 * While a record is shown, its element moves with it. So the focus and a press stay with their record
 * when others arrive or change places.
 */
export function createSlots<View extends { element: HTMLElement }>(
  parent: HTMLElement,
  createView: () => View,
) {
  const shown = new Map<unknown, { view: View; index: number }>();
  const get = (index: number) => [...shown.values()].find((slot) => slot.index === index)?.view;

  return {
    get,

    /**
     * `all` is the whole series. `isNew` tells `fill` that the view showed another record before. A
     * record is known by its index unless `getKey` says by what.
     */
    show(
      wanted: Span,
      all: Span,
      fill: (view: View, index: number, isNew: boolean) => void,
      getKey: (index: number) => unknown = (index) => index,
    ) {
      const places = new Map<unknown, number>();
      for (let index = wanted.first; index < wanted.last; index += 1) {
        const key = getKey(index);
        places.set(places.has(key) ? `twin ${index}` : key, index);
      }

      const findPlace = (key: unknown, last: number) => {
        // While the reader scrolls, it has not moved.
        if (last >= all.first && last < all.last && getKey(last) === key) return last;
        for (let index = all.first; index < all.last; index += 1) {
          if (getKey(index) === key) return index;
        }
        return undefined;
      };

      const spare: View[] = [];
      let lostFocus: { index: number; stop: number } | undefined;
      for (const [key, { view, index }] of shown) {
        if (places.has(key)) continue;
        const { element } = view;
        const place = isHeld(element) ? findPlace(key, index) : undefined;
        if (place !== undefined) {
          places.set(key, place);
          continue;
        }
        shown.delete(key);
        if (hasFocus(element) && document.hasFocus()) {
          const stop = getStops(element).findIndex((one) => one === document.activeElement);
          lostFocus = { index, stop };
        }
        // A press on what has gone must not reach the next record.
        if (isHeld(element)) element.remove();
        else spare.push(view);
      }

      let next: HTMLElement | null = null;
      for (const [key, index] of [...places].sort(([, one], [, other]) => other - one)) {
        const known = shown.get(key)?.view;
        const view = known ?? spare.pop() ?? createView();
        const { element } = view;
        fill(view, index, !known);
        // What has the focus would lose it, so the others are moved around it.
        if (!known || (element.nextSibling !== next && !hasFocus(element))) {
          parent.insertBefore(element, next);
        }
        shown.set(key, { view, index });
        next = element;
      }
      for (const { element } of spare) element.remove();

      if (lostFocus) {
        const heir = get(Math.min(lostFocus.index, all.last - 1))?.element;
        if (heir) getStops(heir)[lostFocus.stop]?.focus({ preventScroll: true });
      }
    },
  };
}
