/**
 * Chosen for a white page: in the dark, and on a heading that is drawn without its ground, such text
 * could not be read. What is wider than the page would be out of reach.
 */
const look = ['color', 'background', 'width', 'min-width', 'position', 'text-indent'];

/** Takes out what word processors and newsletter tools say of a text's look, and leaves its emphasis. */
export function dropOwnLook(text: ParentNode) {
  for (const element of text.querySelectorAll<HTMLElement>('[style], [color], [bgcolor]')) {
    element.removeAttribute('color');
    element.removeAttribute('bgcolor');
    const { style } = element;
    for (const name of look) style.removeProperty(name);
    // Lines and tabs are kept: they may part the figures of a list.
    if (style.whiteSpace === 'pre') style.whiteSpace = 'pre-wrap';
    if (style.whiteSpace === 'nowrap') style.whiteSpace = '';
  }
}
