const windowHeight = /\d([dsl]?v|cq)(h|b|min|max)\b/i;

/** The window is as high as the text. A text that goes by the window's height would chase itself. */
export function dropWindowHeights(text: ParentNode) {
  for (const element of text.querySelectorAll<HTMLElement>('[style], [height]')) {
    const { style } = element;
    for (const name of Array.from(style)) {
      if (windowHeight.test(style.getPropertyValue(name))) style.removeProperty(name);
    }
    if (windowHeight.test(element.getAttribute('height') ?? '')) element.removeAttribute('height');
  }
}
