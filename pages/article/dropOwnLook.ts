/** Chosen for a white page: in the dark, and on a heading that is drawn without its ground, such text could not be read. */
const colors = ['color', 'background', 'background-color'];

/** The page does not scroll sideways, so what they make wider than it would be out of reach. Tables scroll by themselves. */
const widths = ['width', 'min-width', 'white-space'];

/** Takes out what word processors and newsletter tools say of a text's look, and leaves its emphasis. */
export function dropOwnLook(text: ParentNode) {
  for (const element of text.querySelectorAll<HTMLElement>('[style], [color], [bgcolor]')) {
    element.removeAttribute('color');
    element.removeAttribute('bgcolor');
    const isInTable = element.closest('table') !== null;
    for (const name of isInTable ? colors : [...colors, ...widths]) {
      element.style.removeProperty(name);
    }
  }
}
