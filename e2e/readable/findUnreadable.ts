/** Runs in a page, to find what its reader can only guess. */

type Area = { left: number; right: number; top: number; bottom: number };

/** A line of text, and the part of it that its reader sees. */
type Line = { text: string; element: Element; area: Area; isCut: boolean };

/** Differences of this size come from rounding. */
const HARDLY = 2;

/** What a line may lose above or below, where its letters have no ink. */
const EMPTY_SHARE = 0.35;

const overlapOf = (one: Area, other: Area): Area => ({
  left: Math.max(one.left, other.left),
  right: Math.min(one.right, other.right),
  top: Math.max(one.top, other.top),
  bottom: Math.min(one.bottom, other.bottom),
});

const isEmpty = ({ left, right, top, bottom }: Area) =>
  right - left <= HARDLY || bottom - top <= HARDLY;

function isOpaque(element: Element) {
  if (element.matches('img, canvas, video, iframe')) return true;
  const { backgroundColor, opacity } = getComputedStyle(element);
  const [, , , alpha = 1] = (backgroundColor.match(/[\d.]+/g) ?? []).map(Number);
  return alpha * Number(opacity) > 0.9;
}

/** Whether nothing covers the middle of an element's area. */
function isInFront(element: Element, { left, right, top, bottom }: Area) {
  const stack = document.elementsFromPoint((left + right) / 2, (top + bottom) / 2);
  const place = stack.indexOf(element);
  return (
    place >= 0 && !stack.slice(0, place).some((one) => !element.contains(one) && isOpaque(one))
  );
}

/** Cuts a line as the boxes around it do. One that can be scrolled to, or ends with dots, is whole. */
function cut(element: Element, line: DOMRect): Pick<Line, 'area' | 'isCut'> {
  let area: Area = line;
  let isCut = false;
  let isWholeAcross = false;
  let isWholeDown = false;
  let isOwnText = true;
  for (let box: Element | null = element; box && !isEmpty(area); box = box.parentElement) {
    const style = getComputedStyle(box);
    const isPage = box === document.documentElement;
    // Dots stand for the text of the box itself, not for that of boxes within it.
    const hasDots = style.textOverflow === 'ellipsis' || style.webkitLineClamp !== 'none';
    if (isOwnText && hasDots) isWholeAcross = isWholeDown = true;
    isOwnText &&= style.display === 'inline';
    if (!isPage && style.overflowX === 'visible' && style.overflowY === 'visible') continue;

    const canScroll = isPage ? /visible|auto|scroll/ : /auto|scroll/;
    isWholeAcross ||= canScroll.test(style.overflowX) && box.scrollWidth > box.clientWidth + 1;
    isWholeDown ||= canScroll.test(style.overflowY) && box.scrollHeight > box.clientHeight + 1;
    const edges = isPage
      ? { left: 0, right: window.innerWidth, top: 0, bottom: window.innerHeight }
      : box.getBoundingClientRect();
    const across = Math.max(edges.left - area.left, area.right - edges.right);
    const down = Math.max(edges.top - area.top, area.bottom - edges.bottom);
    isCut ||= !isWholeAcross && across > HARDLY;
    isCut ||= !isWholeDown && down > EMPTY_SHARE * line.height;
    area = overlapOf(area, edges);
  }
  return { area, isCut };
}

function listLines(): Line[] {
  const lines: Line[] = [];
  const range = document.createRange();
  const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
    const element = node.parentElement;
    const text = node.textContent?.trim() ?? '';
    if (!element?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
    if (!/[\p{L}\p{N}]/u.test(text) || element.matches('script, style')) continue;
    range.selectNodeContents(node);
    for (const line of range.getClientRects()) lines.push({ text, element, ...cut(element, line) });
  }
  return lines.filter(({ element, area }) => !isEmpty(area) && isInFront(element, area));
}

/** Whether the letters of two texts lie on each other, without a background between them. */
function collide(one: Line, other: Line) {
  const both = overlapOf(one.area, other.area);
  const height = Math.min(...[one, other].map(({ area }) => area.bottom - area.top));
  return (
    one.element !== other.element &&
    !isEmpty(both) &&
    both.bottom - both.top > EMPTY_SHARE * height &&
    isInFront(one.element, both) &&
    isInFront(other.element, both)
  );
}

/** Out of reach is not out of sight: nobody can press into the cards of a workspace. */
function withAllInReach<Result>(look: () => Result) {
  const inert = [...document.querySelectorAll<HTMLElement>('[inert]')];
  const style = document.createElement('style');
  style.textContent = '* { pointer-events: auto !important }';
  document.head.append(style);
  for (const element of inert) element.inert = false;
  try {
    return look();
  } finally {
    for (const element of inert) element.inert = true;
    style.remove();
  }
}

/** The texts of this document that are cut off, or lie on another one. */
export const findUnreadable = () =>
  withAllInReach(() => {
    const lines = listLines();
    return lines.flatMap((line, index) => {
      const below = lines.slice(index + 1).find((other) => collide(line, other));
      return [
        ...(line.isCut ? [`"${line.text}" is cut off`] : []),
        ...(below ? [`"${line.text}" and "${below.text}" lie on each other`] : []),
      ];
    });
  });

/** Whether the reader sees an element, such as the frame of another page. */
export const isSeen = (element: Element) =>
  withAllInReach(
    () =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      isInFront(element, element.getBoundingClientRect()),
  );
