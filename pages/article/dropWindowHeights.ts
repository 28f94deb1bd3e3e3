const windowHeight = /\d([dsl]?v|cq)(h|b|min|max)\b/i;

/**
 * The app makes the page as high as its text, so a text whose height depends on the window would
 * grow forever.
 */
export function dropWindowHeights(text: ParentNode) {
  for (const element of text.querySelectorAll<HTMLElement>('[style], [height]')) {
    const { style } = element;
    for (const name of Array.from(style)) {
      if (windowHeight.test(style.getPropertyValue(name))) style.removeProperty(name);
    }
    if (windowHeight.test(element.getAttribute('height') ?? '')) element.removeAttribute('height');
  }
}
